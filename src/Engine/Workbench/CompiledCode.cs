using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Reads compiled methods, so that tools see through lambdas to what they call.</summary>
static class CompiledCode
{
    static readonly Dictionary<short, OpCode> codes =
        typeof(OpCodes).GetFields().Select(field => (OpCode)field.GetValue(null)!).ToDictionary(code => code.Value);

    /// <summary>The method itself when it has a name in the source; of a lambda everything that it calls, also through further ones.</summary>
    public static IReadOnlySet<MethodBase> Meant(MethodBase method)
    {
        HashSet<MethodBase> found = [];
        Follow(method);
        return found;

        void Follow(MethodBase next)
        {
            if (!found.Add(next) || next.Name[0] != '<') return;
            if (next.GetCustomAttribute<StateMachineAttribute>() is { } steps)
                next = steps.StateMachineType.GetMethod("MoveNext", BindingFlags.Instance | BindingFlags.NonPublic)!;
            foreach (var called in Calls(next)) Follow(called);
        }
    }

    /// <summary>All methods that the code of this one names.</summary>
    static IEnumerable<MethodBase> Calls(MethodBase method)
    {
        if (method.GetMethodBody()?.GetILAsByteArray() is not { } code) yield break;
        var typeArguments = method.DeclaringType is { IsGenericType: true } type ? type.GetGenericArguments() : null;
        var arguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            short value = code[at++];
            if (value == 0xFE) value = (short)(0xFE00 | code[at++]);
            var operand = codes[value].OperandType;
            if (operand == OperandType.InlineMethod
                && method.Module.ResolveMethod(BitConverter.ToInt32(code, at), typeArguments, arguments) is { } called)
                yield return called;
            at += operand switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                _ => 4,
            };
        }
    }
}
