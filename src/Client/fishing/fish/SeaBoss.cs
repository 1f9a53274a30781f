using Engine;

namespace Client.Fishing.GameFishRedPackage;

/// <summary>Plays the animations of a called god: its entrance, then its idle movements in turn.</summary>
public sealed class SeaBoss : Component
{
    private static readonly string[] Acts = ["join", "idle_0", "idle_1"];

    private readonly List<Timeline> _timelines = [];

    protected override void OnCreated()
    {
        foreach (var name in Acts)
        {
            if (Find(name)?.GetComponent<Timeline>() is not { } timeline) continue;
            var act = _timelines.Count;
            timeline.Stopped += () => Play(act + 1);
            _timelines.Add(timeline);
        }
    }

    protected override void OnEnabled() => Play(0);

    /// <summary>Plays an animation. After the last one, the idle movements start again.</summary>
    private void Play(int act)
    {
        if (!Object.ActiveInHierarchy) return;
        if (act >= _timelines.Count) act = Math.Min(1, _timelines.Count - 1);
        for (var i = 0; i < _timelines.Count; i++) _timelines[i].Object.Active = i == act;
        if (act >= 0) _timelines[act].Play();
    }
}
