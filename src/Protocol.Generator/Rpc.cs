using Microsoft.CodeAnalysis;

namespace Protocol.Generator;

/// <summary>One procedure of a service. A stream has messages of the same two kinds, but many of them.</summary>
public record struct Rpc(string Name, INamedTypeSymbol Request, INamedTypeSymbol Response, bool IsStream)
{
    /// <summary>
    /// The response's protocol field for an inventory flow; with one, the procedure changes the inventory. A flow without a
    /// field number is only kept on the client.
    /// </summary>
    public readonly string? FlowField =>
        (from property in Response.GetMembers().OfType<IPropertySymbol>()
         where property.Type.Name == "BaseInventoryFlowData"
         join number in Response.GetMembers() on property.Name + "FieldNumber" equals number.Name
         select property.Name).FirstOrDefault();
}
