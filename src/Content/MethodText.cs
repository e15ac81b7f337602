using System.Reflection;
using System.Reflection.Emit;
using System.Text;

namespace Content;

/// <summary>
/// What a compiled method says, without the numbers that differ from build to build.
/// </summary>
/// <param name="Steps">Its instructions, with the names of what they use of other libraries.</param>
/// <param name="Mentions">What they use of our own: methods, constants, made types, texts.</param>
sealed record MethodText(byte[] Steps, object[] Mentions)
{
    public const BindingFlags Everything = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<int, OpCode> operations = typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(operation => operation.Value & 0xFFFF);

    /// <summary>Whether it belongs to the recipes. Libraries are taken to stay as they are.</summary>
    public static bool IsOurs(MemberInfo member) => member.Module == typeof(MethodText).Module;

    /// <summary>The compiler numbers what it makes up itself, so such names say nothing.</summary>
    public static string Name(MemberInfo? member) => member == null || member.Name.StartsWith('<') ? "" : member.Name;

    public static MethodText Of(MethodBase method)
    {
        byte[] code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var steps = new MemoryStream();
        var mentions = new List<object>();
        for (int at = 0; at < code.Length;)
        {
            int number = code[at] == 0xFE ? 0xFE00 | code[at + 1] : code[at];
            var operation = operations[number];
            steps.Write(code, at, operation.Size);
            at += operation.Size;
            int length = operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
            if (operation.OperandType == OperandType.InlineString) mentions.Add(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
            else if (operation.OperandType is OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok)
                Mention(Resolve(method, BitConverter.ToInt32(code, at)), steps, mentions);
            else steps.Write(code, at, length);
            at += length;
        }
        return new(steps.ToArray(), [.. mentions]);
    }

    static MemberInfo Resolve(MethodBase method, int token) => method.Module.ResolveMember(token,
        method.DeclaringType?.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null)!;

    static void Mention(MemberInfo member, MemoryStream steps, List<object> mentions)
    {
        switch (member)
        {
            case MethodBase method when IsOurs(method):
                mentions.Add(method);
                if (method.IsConstructor) mentions.Add(method.DeclaringType!);
                break;
            // Where the compiler keeps delegates that it has made; what they call is mentioned beside it.
            case FieldInfo { IsStatic: true, DeclaringType.Name: ['<', '>', ..] }: break;
            // The name of embedded data is its hash.
            case FieldInfo { IsStatic: true, DeclaringType.Name: "<PrivateImplementationDetails>" }: Write(member.Name); break;
            case FieldInfo { IsStatic: true, IsLiteral: false } constant when IsOurs(constant): mentions.Add(constant); break;
            case MethodBase method:
                Write($"{Name(method.DeclaringType)}.{method.Name}({string.Join(',', method.GetParameters().Select(part => Name(part.ParameterType)))})");
                break;
            default: Write(Name(member)); break;
        }

        void Write(string text) => steps.Write(Encoding.UTF8.GetBytes(text + '\n'));
    }
}
