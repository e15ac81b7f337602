/// <summary>Two kinds of hunts take turns.</summary>
public enum eEventMileStoneType { WEEKDAY, WEEKEND }
