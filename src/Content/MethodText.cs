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

    /// <summary>Whether it belongs to the recipes. Libraries are taken to stay as they are.</summary>
    public static bool IsOurs(MemberInfo member) => member.Module == typeof(MethodText).Module;

    /// <summary>The compiler numbers what it makes up itself, so such names say nothing.</summary>
    public static string Name(MemberInfo? member) => member == null || member.Name.StartsWith('<') ? "" : member.Name;

    public static MethodText Of(MethodBase method)
    {
        var steps = new MemoryStream();
        var mentions = new List<object>();
        foreach (var step in CompiledCode.Steps(method))
        {
            if (step.Code.Size == 2) steps.WriteByte((byte)(step.Code.Value >> 8));
            steps.WriteByte((byte)step.Code.Value);
            switch (step.Code.OperandType)
            {
                case OperandType.InlineString: mentions.Add(method.Module.ResolveString(step.Token)); break;
                case OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType or OperandType.InlineTok:
                    Mention(CompiledCode.Member(method, step)!, steps, mentions);
                    break;
                default: steps.Write(step.Operand); break;
            }
        }
        return new(steps.ToArray(), [.. mentions]);
    }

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
