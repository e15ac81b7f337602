/// <summary>Which time a <see cref="TimerModel"/> counts.</summary>
public enum eTimeCheckType { SCALED, UNSCALED }
