using System.Numerics;
using Engine;
using Zanth.Module;

namespace Zanth.Utils;

/// <summary>The developers' settings, kept as the asset "UserConfig". Switches that change the game act in development builds alone.</summary>
public sealed class UserConfig
{
    static UserConfig? _inst;

    static UserConfig() => StaticState.OnReset(() => (_inst, SaveImmediatelyAll) = (null, null), outlivesRestart: true);

    // Test values and the shifted game time: fields of the asset that nothing reads.
    public float testFloat_1, testFloat_2, testFloat_3;
    public long 게임_시간_초, 게임_시간_분, 게임_시간_시, 게임_시간_일, 게임_시간_일_오프셋_수정;

    public float 게임_배속 = 1;
    public bool 튜토리얼_끄기;
    public bool 모든_이벤트_켜기;

    public float Prop_캡쳐_거리_Default = 2.5f, Prop_캡쳐_거리_Front = 4, Prop_캡쳐_거리_Top = 4;

    public Vector3 카메라_위치 = new(0, 14, -7);
    public float 카메라_거리_증가량 = .4f;

    public bool 로컬_스펙_로드, 로컬_레벨_로드;

    /// <summary>The asset, or the defaults when there is none.</summary>
    public static UserConfig Inst => _inst ??= Assets.Get<UserConfig>(nameof(UserConfig)) ?? new();

    /// <summary>How the player's records are saved at once; the player data sets it.</summary>
    public static Action? SaveImmediatelyAll { get; set; }

    public float GameSpeed => Application.IsDevelopment ? 게임_배속 : 1;
    public bool TutorialOff => Application.IsDevelopment && 튜토리얼_끄기;
    /// <summary>Events that players don't get yet are held as well.</summary>
    public bool HasAllEvents => Application.IsDevelopment && 모든_이벤트_켜기;
    public bool IsLoadLocalSpec => Application.IsDevelopment && 로컬_스펙_로드;
    public bool IsLoadLocalLevel => Application.IsDevelopment && 로컬_레벨_로드;

    public float PropCaptureDistanceDefault => Prop_캡쳐_거리_Default;
    public float PropCaptureDistanceFront => Prop_캡쳐_거리_Front;
    public float PropCaptureDistanceTop => Prop_캡쳐_거리_Top;
    public Vector3 CameraPosition => 카메라_위치;
    public float CameraDistance => 카메라_거리_증가량;

    /// <summary>Saves the player's records before a developer moves the time.</summary>
    public static void ApplyGameTime() => SaveImmediatelyAll?.Invoke();

    /// <summary>Lets a changed game speed take effect.</summary>
    public static void ApplyGameSpeed() => TimeSystem.Inst.UpdateTimeScale();
}
