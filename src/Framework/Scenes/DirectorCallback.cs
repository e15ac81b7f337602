namespace Zanth.Module;

/// <summary>Called when a change of scenes is complete.</summary>
public delegate void DirectorCallback();
