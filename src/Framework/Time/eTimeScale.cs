namespace Zanth.Module;

/// <summary>The layers whose product is the engine's time scale; the first and the last only bound them.</summary>
public enum eTimeScale { START, PAUSE, TUTORIAL, END }
