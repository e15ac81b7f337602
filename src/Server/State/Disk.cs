using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Server.State;

static class Disk
{
    /// <summary>Whether an error comes from the disk and what lies on it, or from another program there, and not from what was asked.</summary>
    public static bool IsToBlame(Exception error) => error is IOException or UnauthorizedAccessException
        // Some errors come with their extended code, of which the lowest byte is the plain one.
        || error is SqliteException failure && (failure.SqliteErrorCode & 0xff) is
            SQLITE_BUSY or SQLITE_READONLY or SQLITE_IOERR or SQLITE_CORRUPT or SQLITE_FULL or SQLITE_CANTOPEN or SQLITE_NOTADB;
}
