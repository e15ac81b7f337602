/// <summary>The popup that sells boosters. It pauses the stage while it is open.</summary>
public interface IBoosterOffer
{
    /// <param name="shopId">The shop's row to show.</param>
    void SetData(string shopId);
}
