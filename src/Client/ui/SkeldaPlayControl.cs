using Engine;

namespace Client.Ui;

/// <summary>Plays animations of the object's skeleton one after the other, up to the first that loops.</summary>
public sealed class SkeldaPlayControl : Component
{
    public string[] AnimationName { get; set; } = [];

    /// <summary>For each animation, whether it loops.</summary>
    public bool[] AnimationLoop { get; set; } = [];

    /// <summary>Delay before the first animation, in real seconds.</summary>
    public float DelayTime { get; set; }

    protected override void OnFirstRun()
    {
        if (AnimationName.Length == 0) Log.Error($"需配置动画名字列表！name:{Name}");
        else if (AnimationName.Length != AnimationLoop.Length) Log.Error($"AnimationName,AnimationLoop配置不对等！name:{Name}");
        else if (GetComponent<Skeleton>() is not { } skeleton) Log.Error($"SA不存在！name:{Name}");
        else Tween.After(DelayTime, () => Play(skeleton), realTime: true, owner: this);
    }

    private void Play(Skeleton skeleton)
    {
        skeleton.Play(AnimationName[0], AnimationLoop[0]);
        for (var i = 1; i < AnimationName.Length && !AnimationLoop[i - 1]; i++) skeleton.Add(0, AnimationName[i], AnimationLoop[i]);
    }
}
