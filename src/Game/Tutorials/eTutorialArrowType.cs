/// <summary>The side of a speech bubble that its tip stands on.</summary>
public enum eTutorialArrowType { NONE, LEFT, RIGHT, UP, DOWN }
