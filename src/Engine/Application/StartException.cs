namespace Engine;

/// <summary>The program cannot run on this machine or with these options; the message says why.</summary>
public sealed class StartException(string message, int exitCode = Host.CannotStart) : Exception(message)
{
    public int ExitCode => exitCode;
}
