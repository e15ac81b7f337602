namespace Brasswick.Iap;

/// <summary>How it went at the store.</summary>
public enum EnumResult { SUCCESS = -1, FAIL = 0 }
