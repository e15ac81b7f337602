using System.Reflection;
using Dunnick.InGame;
using Dunnick.InGame.State;
using Dunnick.InGame.UI;
using Engine;

/// <summary>Every popup can be looked at where players meet it, as it is before anybody fills it: <c>--scene PopupReview</c>.</summary>
public static class PopupShowcases
{
    const int Stage = 24;

    public static void Discover(Assembly part)
    {
        foreach (var type in part.GetTypes().Where(type => type.IsSubclassOf(typeof(PopupBase))))
            if (KindOf(type) is { } kind) Showcases.Add(type.Name, () => Open(kind, isInStage: type.Namespace == typeof(PopupPause).Namespace));
    }

    static ePopupType? KindOf(Type popup) => popup.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        .Select(method => method.GetCustomAttribute<PopupTemplateAttribute>()?.Type).FirstOrDefault(kind => kind != null);

    static SceneObject? Open(ePopupType kind, bool isInStage)
    {
        if (!isInStage) return Sample.Under(kind);
        OpenInStage(kind).RunAlone();
        return null;
    }

    /// <summary>These ask what is being played.</summary>
    static async Task OpenInStage(ePopupType kind)
    {
        await StageShowcase.Play(Stage);
        await Wait.Until(() => InGameManager.Inst.CurrentFlowState is FlowStateInGamePlay);
        await PopupManager.Show(kind);
    }
}
