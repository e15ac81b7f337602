namespace Engine;

/// <summary>The picture of one letter, or of its edge, on a shared sheet.</summary>
/// <param name="Sheet">Null when there is nothing to see, as for a space.</param>
/// <param name="Uv">Its part of the sheet.</param>
/// <param name="Place">Where it lies around the start of the letter's baseline, at size 1.</param>
readonly record struct Stamp(StampSheet? Sheet, Rect Uv, Rect Place);
