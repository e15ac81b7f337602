/// <summary>The pools of things that come and go often.</summary>
public enum ePoolType { NONE = -1, FX = 1, UI, DAMAGE_TEXT, END }
