namespace Engine;

/// <summary>
/// Prepares what the player will see next while frames have time left, so that nothing has to be read or drawn in the frame that
/// shows it. Does nothing in a stepped game, which waits for everything anyway.
/// </summary>
public static class Ahead
{
    /// <summary>Pending work. Each step returns true if it can continue in the same frame, and false if it has to wait for the next one.</summary>
    private static readonly Queue<IEnumerator<bool>> Works = new();

    /// <summary>Draws texts that aren't visible yet, to create their letters.</summary>
    private static readonly Batch Unseen = new();

    private static bool IsWanted => Window.HasScreen && !Host.Current.IsStepped;

    /// <summary>Whether something is still being prepared.</summary>
    public static bool IsBusy => IsWanted && (Works.Count > 0 || Texture.AreComing);

    /// <summary>Reads a template, "bundle/Name.prefab", and prepares its pictures and letters.</summary>
    public static void Show(string template)
    {
        if (IsWanted) Works.Enqueue(Prepare(template).GetEnumerator());
    }

    /// <summary>Prepares the pictures and letters of a hidden view. They may have been removed from the graphics card while it wasn't seen.</summary>
    public static void ShowAgain(SceneObject view)
    {
        if (IsWanted) Works.Enqueue(Prepare(view.Children.ToArray().SelectMany(BringPictures)).GetEnumerator());
    }

    /// <summary>Reads all templates of a bundle.</summary>
    public static void Read(string bundle)
    {
        if (IsWanted) Works.Enqueue(ReadAll(bundle).GetEnumerator());
    }

    /// <summary>Runs a short action when a frame has time left.</summary>
    public static void Do(Action work)
    {
        if (IsWanted) Works.Enqueue(Once(work).GetEnumerator());
    }

    internal static void Run()
    {
        while (Window.HasTime && Works.TryPeek(out var work))
        {
            try
            {
                if (!work.MoveNext()) Works.Dequeue();
                else if (!work.Current) return;
            }
            catch (Exception error)
            {
                Log.Error(error, "preparing a view failed");
                Works.Dequeue();
            }
        }
    }

    internal static void Forget() => Works.Clear();

    /// <summary>
    /// Starts loading the pictures of an object and of everything below, and returns the texts. Objects that start hidden are left
    /// out, because most of them are never shown.
    /// </summary>
    internal static IEnumerable<Text> BringPictures(SceneObject obj)
    {
        if (!obj.Active || obj.GetComponent<StartHidden>() != null) yield break;
        for (var i = 0; i < obj.Components.Count; i++)
        {
            var component = obj.Components[i];
            if (component is Image { Sprite: { } picture }) picture.Texture.Expect();
            else if (component is SpriteRenderer { Sprite: { } sprite }) sprite.Texture.Expect();
            else if (component is Text text) yield return text;
        }
        for (var i = 0; i < obj.Children.Count; i++)
            foreach (var text in BringPictures(obj.Children[i])) yield return text;
    }

    private static IEnumerable<bool> Prepare(string template)
    {
        while (!Bundles.Prepare(template[..template.IndexOf('/')]).IsCompleted) yield return false;
        foreach (var done in Prepare(BringPictures(Bundles.Template(template)))) yield return done;
    }

    private static IEnumerable<bool> Prepare(IEnumerable<Text> texts)
    {
        foreach (var text in texts)
        {
            for (var isReady = false; !isReady;)
            {
                Unseen.Begin(Window.Design);
                Unseen.View = Window.View;
                text.Draw(Unseen, Color.White);
                isReady = !GlyphAtlas.IsBusy;
                yield return true;
            }
        }
    }

    private static IEnumerable<bool> Once(Action work)
    {
        work();
        yield break;
    }

    private static IEnumerable<bool> ReadAll(string bundle)
    {
        while (!Bundles.Prepare(bundle).IsCompleted) yield return false;
        foreach (var file in Bundles.Get(bundle).Templates.ToArray())
        {
            Bundles.Get(bundle).Load(file);
            yield return true;
        }
    }
}
