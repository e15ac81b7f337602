namespace Engine;

/// <summary>The program's folders. Two players on one machine start with folders of their own.</summary>
public static class AppPaths
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>How the systems say that somebody else has a file.</summary>
    const int SharingLinux = 11, SharingMac = 35, SharingWindows = unchecked((int)0x80070020);

    /// <summary>Bytes. With less, databases can't grow.</summary>
    const long LeastRoom = 1 << 16;

    static string? data, user;
    static FileStream? claim;

    /// <summary>Where everything that must survive is kept; readable by this user only.</summary>
    public static string Data
    {
        get => data ??= AtHome(Application.Identifier);
        set => data = Own(Path.GetFullPath(value));
    }

    /// <summary>What the running program tells, for players who have something to tell themselves.</summary>
    public static string Log => Path.Combine(Data, "log.txt");

    /// <summary>For what belongs to the person at this machine, whichever data folder is played in.</summary>
    public static string User
    {
        get => user ??= AtHome($"{Application.Identifier}-user");
        set => user = Own(Path.GetFullPath(value));
    }

    /// <summary>What can be made again. Shared by all players of this machine's user, unless the system has no place for it.</summary>
    public static string Cache
    {
        get
        {
            try
            {
                string folder = Own(Path.Combine(Path.GetTempPath(), $"{Application.Identifier}-{Environment.UserName}"));
                // Anybody may write beside it: a folder that somebody else has laid there is refused here.
                if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(folder, OwnerOnly);
                return folder;
            }
            catch (Exception error) when (error is StartException or IOException or UnauthorizedAccessException) { return Own(Path.Combine(Data, "cache")); }
        }
    }

    /// <summary>The files that came with the program; read only.</summary>
    public static string Shipped => AppContext.BaseDirectory;

    /// <summary>The disk has no room for anything more in the data folder. False also where it does not tell, as a network folder on Windows.</summary>
    public static bool IsFull
    {
        get
        {
            try { return new DriveInfo(OperatingSystem.IsWindows() ? Path.GetPathRoot(Data)! : Data).AvailableFreeSpace < LeastRoom; }
            catch (Exception error) when (error is ArgumentException or IOException or UnauthorizedAccessException) { return false; }
        }
    }

    /// <summary>
    /// Takes the data folder for this process. False when another one has it: two games on one folder would spoil each other's files.
    /// </summary>
    public static bool ClaimData()
    {
        try
        {
            // The file stays: of one that is just being deleted, systems give unreliable answers.
            claim ??= new(Path.Combine(Data, "in-use"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            SafeFile.DiscardUnfinished(Data);
            // A file that is there and can't be read would pass for a missing one, and whoever plays here for a new player. Not so the log.
            foreach (string file in Directory.EnumerateFiles(Data).Where(file => file != claim.Name && !file.StartsWith(Log)))
                File.OpenHandle(file, share: FileShare.ReadWrite | FileShare.Delete).Dispose();
            return true;
        }
        catch (IOException error) when (error.HResult is SharingLinux or SharingMac or SharingWindows) { return false; }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw Unusable(Data, error); }
    }

    public static void ReleaseData()
    {
        claim?.Dispose();
        claim = null;
    }

    /// <summary>A folder where the system wants programs to keep the user's things. It may not be there yet.</summary>
    static string AtHome(string name) => Own(Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), name));

    static string Own(string folder)
    {
        try
        {
            if (OperatingSystem.IsWindows()) Directory.CreateDirectory(folder);
            else Directory.CreateDirectory(folder, OwnerOnly);
            return folder;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { throw Unusable(folder, error); }
    }

    static StartException Unusable(string folder, Exception error) => new($"The game cannot keep its files in {folder}\n{error.Message}");
}
