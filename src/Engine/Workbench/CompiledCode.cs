using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>One step of a compiled method.</summary>
public readonly record struct Instruction(OpCode Code, ArraySegment<byte> Operand)
{
    /// <summary>The number under which the method's module knows what is meant: a text, a type, or a member of one.</summary>
    public int Token => BitConverter.ToInt32(Operand);
}

/// <summary>Reads compiled methods, so that tools see through lambdas to what they call.</summary>
public static class CompiledCode
{
    const byte Prefix = 0xFE;

    static readonly Dictionary<short, OpCode> codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>Nothing for a method without code of its own.</summary>
    public static IEnumerable<Instruction> Steps(MethodBase method)
    {
        byte[] bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (int at = 0; at < bytes.Length;)
        {
            short value = bytes[at++];
            if (value == Prefix) value = (short)(Prefix << 8 | bytes[at++]);
            var code = codes[value];
            int length = code.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(bytes, at),
                _ => 4,
            };
            yield return new(code, new(bytes, at, length));
            at += length;
        }
    }

    /// <summary>The type or member that a step of this method means.</summary>
    public static MemberInfo? Member(MethodBase method, Instruction step) => method.Module.ResolveMember(
        step.Token, method.DeclaringType?.GetGenericArguments(), method.IsGenericMethod ? method.GetGenericArguments() : null);

    /// <summary>The method itself when it has a name in the source; of a lambda everything that it calls, also through further ones.</summary>
    internal static IReadOnlySet<MethodBase> Meant(MethodBase method)
    {
        HashSet<MethodBase> found = [];
        Follow(method);
        return found;

        void Follow(MethodBase next)
        {
            if (!found.Add(next) || next.Name[0] != '<') return;
            if (next.GetCustomAttribute<StateMachineAttribute>() is { } machine)
                next = machine.StateMachineType.GetMethod("MoveNext", BindingFlags.Instance | BindingFlags.NonPublic)!;
            foreach (var step in Steps(next))
                if (step.Code.OperandType == OperandType.InlineMethod && Member(next, step) is MethodBase called) Follow(called);
        }
    }
}
