using System.Threading.Channels;
using Microsoft.Data.Sqlite;

namespace Server.State;

/// <summary>
/// The one way to the state: all work on it stands in line and is done in the order of its arrival, whole or not at all.
/// Work that waits together shares one write to the disk, and nobody gets an answer before that write is done.
/// </summary>
sealed class WorkLine : IAsyncDisposable
{
    const int LongestShare = 64;

    readonly Database database;
    readonly Channel<Job> jobs = Channel.CreateUnbounded<Job>(new UnboundedChannelOptions { SingleReader = true });
    readonly AsyncLocal<bool> inLine = new();
    readonly Task working;

    public WorkLine(Database database)
    {
        this.database = database;
        working = Task.Run(Work);
    }

    public Task<T> Do<T>(Func<Database, T> work)
    {
        if (inLine.Value) throw new InvalidOperationException("Work in the line can't ask for other work in it: waiting for that would stop all players.");
        var job = new Job<T>(work);
        return jobs.Writer.TryWrite(job) ? job.Result : Task.FromException<T>(new OperationCanceledException("The server has stopped."));
    }

    public async ValueTask DisposeAsync()
    {
        jobs.Writer.Complete();
        await working;
    }

    async Task Work()
    {
        inLine.Value = true; // in all that is called from here, on whichever thread it goes on
        var share = new List<Job>(LongestShare);
        while (await jobs.Reader.WaitToReadAsync())
        {
            while (share.Count < LongestShare && jobs.Reader.TryRead(out var job)) share.Add(job);
            var failure = Do(share);
            foreach (var job in share) job.Finish(failure);
            share.Clear();
        }
    }

    Exception? Do(List<Job> share)
    {
        try
        {
            database.Execute($"BEGIN");
            foreach (var job in share)
            {
                database.Execute($"SAVEPOINT job");
                if (!job.Run(database)) database.Execute($"ROLLBACK TO job");
                database.Execute($"RELEASE job");
            }
            database.Execute($"COMMIT");
            return null;
        }
        catch (SqliteException error)
        {
            TryRollBack();
            // None of the jobs is to blame: whoever sent them may send them again.
            return new IOException("The state cannot be stored.", error);
        }
    }

    // A full disk may have ended the transaction already.
    void TryRollBack()
    {
        try { database.Execute($"ROLLBACK"); }
        catch (SqliteException) { }
    }

    abstract class Job
    {
        /// <summary>Does the work; false when its traces must go.</summary>
        public abstract bool Run(Database database);

        public abstract void Finish(Exception? failure);
    }

    sealed class Job<T>(Func<Database, T> work) : Job
    {
        readonly TaskCompletionSource<T> result = new(TaskCreationOptions.RunContinuationsAsynchronously);
        T value = default!;
        Exception? error;

        public Task<T> Result => result.Task;

        public override bool Run(Database database)
        {
            try { value = work(database); }
            catch (Exception thrown) { error = thrown; }
            return error is null;
        }

        public override void Finish(Exception? failure)
        {
            if ((failure ?? error) is { } thrown) result.SetException(thrown);
            else result.SetResult(value);
        }
    }
}
