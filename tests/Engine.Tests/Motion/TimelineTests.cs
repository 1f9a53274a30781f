/*
 * Runs timelines, ambient motions and tweens on small object trees and checks where the objects
 * stand after frames of a chosen length. Time passes when a test calls Scene.Frame, so results
 * don't hang on the clock. The scene is static and outlives a test, which is why the constructor
 * and Dispose both reset it. Timelines and Appears are set up on an inactive object and start when
 * it becomes active.
 */
using System.Numerics;
using Engine;

namespace EngineTests.Motion;

public sealed class TimelineTests : IDisposable
{
    public TimelineTests() => Scene.Reset();

    public void Dispose() => Scene.Reset();

    [Fact]
    public void KeyframesAreAddedToWhatCodeDoesWithAnObject()
    {
        var heard = new List<string>();
        var root = new SceneObject("root") { Active = false };
        var child = new SceneObject("a", new SceneObject("b", root)) { LocalPosition = new Vector3(100, 0, 0) };
        var timeline = root.AddComponent<Timeline>();
        // The path b/a leads from root down to child. Key values are added to the position that
        // code gives the object: with child moved to 200, halfway from 0 to 10 gives 205 and the
        // end gives 210.
        timeline.Keys = "b/a move 0:0,0 1:10,0:Linear; . alpha 0:0 1:1:Linear; event 0.5:ding";
        timeline.Stopped += () => heard.Add("stopped");
        timeline.Event += heard.Add;
        root.Active = true;
        Assert.Equal(0, root.GetComponent<CanvasGroup>()!.Alpha);

        Scene.Frame(0.5);
        child.LocalPosition = new Vector3(200, 0, 0);
        Assert.Equal(205, child.WorldPosition.X);
        Scene.Frame(0.5);
        Scene.Frame(0.5);
        Assert.Equal((210f, 1f, "ding stopped"), (child.WorldPosition.X, root.GetComponent<CanvasGroup>()!.Alpha, string.Join(" ", heard)));

        timeline.Loop = true;
        timeline.Play();
        // Two whole passes of 1 second and a quarter of the third leave the offset at 2.5.
        // Switching root off takes the offset away.
        Scene.Frame(2.25);
        Assert.Equal(202.5, child.WorldPosition.X, 3);
        root.Active = false;
        Assert.Equal(200, child.WorldPosition.X);
    }

    [Fact]
    public void ATimelineCanHideItsOwnObject()
    {
        var errors = 0;
        Log.Written += Count;
        var root = new SceneObject("root") { Active = false };
        root.AddComponent<Timeline>().Keys = ". show 0:yes 0.5:no; . alpha 0:1 0.5:0";
        root.Active = true;
        Scene.Frame(0.6);
        Log.Written -= Count;
        Assert.Equal((false, 0), (root.Active, errors));

        void Count(LogKind kind, string text, string stack) => errors++;
    }

    [Fact]
    public void WhatAppearsComesToRestInItsPlace()
    {
        var row = new SceneObject("row") { LocalPosition = new Vector3(10, 20, 0), Active = false };
        var appears = row.AddComponent<Appears>();
        (appears.Index, appears.Below) = (5, 30);
        row.Active = true;
        Scene.Frame(0.001);
        // The two points coincide because the row starts at scale zero.
        Assert.Equal(0, Vector3.Distance(row.ToWorld(Vector3.UnitX), row.WorldPosition));
        for (var i = 0; i < 60; i++) Scene.Frame(0.05);
        Assert.Equal((new Vector3(10, 20, 0), new Vector3(11, 20, 0)), (row.WorldPosition, row.ToWorld(Vector3.UnitX)));
    }

    [Fact]
    public void AmbientMotionsAndATweenCanMoveTheSameObject()
    {
        var obj = new SceneObject("a");
        obj.AddComponent<Bob>().Seconds = 4;
        obj.AddComponent<Pulse>().Seconds = 4;
        obj.AddComponent<Spin>().Seconds = 4;
        obj.TweenX(50, 1);
        Scene.Frame(1);
        // One second is a quarter of each 4-second cycle, where Bob adds 5 to Y, Spin has turned
        // by -90 and Pulse is at its largest.
        Assert.Equal(new Vector3(50, 5, 0), obj.WorldPosition);
        Assert.Equal(-90, obj.WorldTurn, 3);
        Assert.Equal(1.05f, Vector3.Distance(obj.ToWorld(Vector3.UnitX), obj.WorldPosition), 4);
        obj.GetComponent<Bob>()!.Destroy();
        Scene.Frame(0);
        Assert.Equal(new Vector3(50, 0, 0), obj.WorldPosition);
    }
}
