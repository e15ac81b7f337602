/// <summary>The ribbon that a flying reward draws.</summary>
public enum eDroppedTrailType { NONE, DEFAULT, GOLD, INAGME_EXP, TIME }
