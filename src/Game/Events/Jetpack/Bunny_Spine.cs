public sealed partial class Bunny_Spine
{
    public enum eAniType
    {
        Air_Idel, Ground_Idle, UpAirToAir, UpGroundToAir, UpGroundToGround, UpAirToGround, Fall, Ground_Reward, Air_Reward,
    }

    static readonly Dictionary<eAniType, string[]> AniList = new()
    {
        [eAniType.Air_Idel] = ["Air_Idle_1", "Air_Idle_2", "Air_Idle_3"],
        [eAniType.Ground_Idle] = ["Ground_Idle_1", "Ground_Idle_2", "Ground_Idle_3"],
        [eAniType.UpAirToAir] = ["Air_Up_Start", "Up_Stop_Air"],
        [eAniType.UpGroundToAir] = ["Up_Start", "Up_Stop_Air"],
        [eAniType.UpGroundToGround] = ["Up_Start", "Up_Landing"],
        [eAniType.UpAirToGround] = ["Air_Up_Start", "Up_Landing"],
        [eAniType.Fall] = ["Fall"],
        [eAniType.Ground_Reward] = ["Ground_Reward"],
        [eAniType.Air_Reward] = ["Air_Reward"],
    };

    readonly Queue<string> _next = [];
    eAniType _idle = eAniType.Ground_Idle;

    /// <summary>Moves so at once, and then waits on the ground or in the air.</summary>
    public void PlayAni(eAniType type, bool isGround)
    {
        _next.Clear();
        foreach (var clip in AniList[type]) _next.Enqueue(clip);
        _idle = isGround ? eAniType.Ground_Idle : eAniType.Air_Idel;
        aniSpines.Play(_next.Dequeue());
    }

    public void PlayIdelAni(bool isGround) => PlayAni(isGround ? eAniType.Ground_Idle : eAniType.Air_Idel, isGround);

    /// <summary>Up from where it is, and there it stands or hovers.</summary>
    public void PlayFlyAni(bool fromGround, bool toGround) => PlayAni((fromGround, toGround) switch
    {
        (true, true) => eAniType.UpGroundToGround,
        (true, false) => eAniType.UpGroundToAir,
        (false, true) => eAniType.UpAirToGround,
        _ => eAniType.UpAirToAir,
    }, toGround);

    protected override void OnUpdate()
    {
        if (aniSpines.IsPlaying) return;
        if (_next.Count == 0)
            foreach (var clip in AniList[_idle]) _next.Enqueue(clip);
        aniSpines.Play(_next.Dequeue());
    }
}
