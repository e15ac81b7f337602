using System.Numerics;
using Engine;
using Zanth.Utils;

/// <summary>Small operations that the whole game uses.</summary>
public static class CommonExtension
{
    public static void SetActiveGo(this SceneObject go, bool isActive) => go.Active = isActive;

    /// <summary>Whole seconds since 1970; the value counts as UTC.</summary>
    public static long TotalSeconds(this DateTime dateTime) => dateTime.ToUnixTimestamp();

    public static T? CastObj<T>(this object? obj) where T : class => obj as T;

    public static Vector3 SetX(this Vector3 vector, float value) => vector with { X = value };
    public static Vector3 SetY(this Vector3 vector, float value) => vector with { Y = value };
    public static Vector3 SetZ(this Vector3 vector, float value) => vector with { Z = value };

    public static Vector2 xz(this Vector3 value) => new(value.X, value.Z);
    public static Vector2 xy(this Vector3 value) => new(value.X, value.Y);
    public static Vector2 xy(this Vector4 value) => new(value.X, value.Y);

    public static void TryStopCoroutine(this Component mono, Routine? routine) => mono.StopRoutine(routine);

    public static void ResetAllAnimatorTriggers(this Animator animator)
    {
        foreach (var (name, kind) in animator.Controller.Parameters)
            if (kind == ParameterKind.Trigger) animator.ResetTrigger(name);
    }
}
