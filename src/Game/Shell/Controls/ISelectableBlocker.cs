/// <summary>Somebody who may veto a click on a button, which is known by its object's name.</summary>
public interface ISelectableBlocker
{
    bool IsAllowSelectable(string selectableName);
    void OnClicked(string selectableName);

    /// <summary>The lower one is asked first.</summary>
    int GetPriority();
}
