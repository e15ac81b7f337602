using Engine;

// Marks that level and capture scenes carry for the tools that work on them. In the game they do nothing.
public sealed class LevelConverter_Sinkwell : Component;
public sealed class PropAutoMakerForEditScene : Component;
public sealed class PropAutoMakerForPropViewScene : Component;
public sealed class LevelDatabaseTool : Component;
public sealed class CaptureSceneController : Component;
public sealed class EditorSceneController : Component;
public sealed class LevelGenerater : Component;
