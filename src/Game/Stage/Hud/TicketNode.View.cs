using Content.Effects;
using Content.Interface;
using Engine;

namespace Dunnick.InGame.UI;

public sealed partial class TicketNode
{
    public readonly Image ticketIcon = new(ArtCatalogue.Find("Ticket_Red"), catchesTouches: false);
    public Label ticketCountText = null!;
    public readonly ParticleSystem[] uiparticle = InterfaceEffects.MissionCollect.Systems(playsAtOnce: false);

    public static Widget Build(out TicketNode node)
    {
        node = new();
        return new Widget(At.TopRight(112, 132, 24, 158), "Tickets")
        {
            node,
            (node.Target = new Widget(At.Top(112, 112), "Icon") { node.ticketIcon }),
            new Badge(Tone.Violet, out node.ticketCountText, At.Bottom(70, 54)),
        }.With(node.uiparticle);
    }
}
