namespace Content.Modelling;

/// <summary>How a surface answers the light. The shader turns it into gloss and metal terms.</summary>
public enum Finish : byte { Matte, Satin, Gloss, Metal, Glow }
