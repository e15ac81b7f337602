namespace Server;

/// <summary>Ends a call with a result code; nothing that it did stays.</summary>
sealed class Refusal(uint code) : Exception
{
    public uint Code { get; } = code;

    public static Refusal With<TCode>(TCode code) where TCode : struct, Enum => new(Convert.ToUInt32(code));

    public static void If<TCode>(bool refused, TCode code) where TCode : struct, Enum
    {
        if (refused) throw With(code);
    }
}
