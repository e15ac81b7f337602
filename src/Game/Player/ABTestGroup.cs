namespace Dunnick.Common;

/// <summary>Groups of players who get different stages; the first three are in use.</summary>
public enum ABTestGroup
{
    None = 0,
    A = 1,
    B = 2,
    C = 3,
    D = 4,
    E = 5,
    F = 6,
    G = 7,
    H = 8,
    I = 9,
    J = 10,
}
