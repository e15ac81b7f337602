using System.Collections.Immutable;
using Microsoft.CodeAnalysis;

namespace Protocol.Generator;

/// <summary>A service of the protocol, read off the client class that gRPC's own generator has made for it.</summary>
public record struct Service(string Name, INamedTypeSymbol Client, ImmutableArray<Rpc> Rpcs)
{
    /// <summary>The services declared in a namespace, be it of this project or of a referenced one.</summary>
    public static IEnumerable<Service> In(INamespaceSymbol space) =>
        from holder in space.GetTypeMembers()
        from client in holder.GetTypeMembers(holder.Name + "Client")
        select new Service(holder.Name, client, [.. client.GetMembers().OfType<IMethodSymbol>().SelectMany(RpcOf)]);

    /// <summary>Each procedure has several forms; the one with call options stands for it.</summary>
    static IEnumerable<Rpc> RpcOf(IMethodSymbol method)
    {
        if (method.Parameters.LastOrDefault()?.Type.Name != "CallOptions") yield break;
        if (method.ReturnType is not INamedTypeSymbol call) yield break;
        var messages = call.TypeArguments.OfType<INamedTypeSymbol>().ToArray();
        if (call.Name == "AsyncUnaryCall")
        {
            var name = method.Name.Substring(0, method.Name.Length - "Async".Length);
            yield return new Rpc(name, (INamedTypeSymbol)method.Parameters[0].Type, messages[0], false);
        }
        else if (call.Name == "AsyncDuplexStreamingCall")
            yield return new Rpc(method.Name, messages[0], messages[1], true);
    }
}
