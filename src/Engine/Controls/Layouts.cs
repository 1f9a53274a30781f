namespace Engine;

/// <summary>Keeps all layouts up to date: before each drawing, and whenever a size must be right at once.</summary>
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

    /// <summary>Finishes what is pending, so that sizes and places can be read in the middle of a frame.</summary>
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

    /// <summary>Inner ones come first, as they were enabled last; what they change brings the outer ones along.</summary>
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
