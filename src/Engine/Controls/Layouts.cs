namespace Engine;

/// <summary>Updates all layouts before each frame is drawn, or earlier if code needs a size.</summary>
public static class Layouts
{
    private const int MaxPasses = 16;

    private static readonly List<ILayout> All = [];
    private static readonly List<ScrollView> Views = [];
    private static bool _running;

    static Layouts()
    {
        Scene.Layout += Step;
        Scene.WasReset += () =>
        {
            All.Clear();
            Views.Clear();
        };
    }

    /// <summary>Updates all changed layouts now, so that sizes and positions can be read during a frame.</summary>
    public static void Finish()
    {
        if (_running) return;
        _running = true;
        try
        {
            for (var pass = 0; pass < MaxPasses && ArrangeChanged(); pass++)
            {
            }
        }
        finally
        {
            _running = false;
        }
    }

    internal static void Add(ILayout layout)
    {
        layout.Arranged = -1;
        All.Add(layout);
    }

    internal static void Remove(ILayout layout) => All.Remove(layout);

    internal static void Add(ScrollView view) => Views.Add(view);

    internal static void Remove(ScrollView view) => Views.Remove(view);

    /// <summary>Goes through the layouts backwards, because inner ones are enabled last. Their changes then mark the outer ones as changed.</summary>
    private static bool ArrangeChanged()
    {
        var changed = false;
        for (var i = All.Count - 1; i >= 0; i--)
        {
            var layout = All[i];
            if (layout.Arranged == layout.Object.LayoutVersion || !layout.IsRunning) continue;
            layout.Arrange();
            layout.Arranged = layout.Object.LayoutVersion;
            changed = true;
        }
        return changed;
    }

    private static void Step()
    {
        Finish();
        for (var i = Views.Count - 1; i >= 0; i--)
        {
            if (i >= Views.Count || !Views[i].IsRunning) continue;
            var view = Views[i];
            try
            {
                view.Step();
            }
            catch (Exception error)
            {
                Log.Error(error, $"a listener of \"{view.Object.Path}\"");
            }
        }
        Finish();
    }
}
