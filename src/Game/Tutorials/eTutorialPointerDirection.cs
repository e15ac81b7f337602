/// <summary>The side of a thing from which the hand points at it.</summary>
public enum eTutorialPointerDirection { UP, UPRIGHT, UPLEFT, DOWN, DOWNRIGHT, DOWNLEFT, LEFT, RIGHT }
