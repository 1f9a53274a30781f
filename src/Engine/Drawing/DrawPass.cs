/*
 * Collect walks the scene tree and puts each visible component into the list of its layer,
 * together with the opacity, clip and mask shape inherited from its parents. Draw then goes
 * through the layers in order and draws each list once per camera that shows it. Layers up to the
 * highest blurred one go to a half-size picture, which is blurred and put on the window before the
 * remaining layers follow. Models can be smoothed by a detour over the picture in _layer, either
 * with their whole layer or one by one. Each change of target needs Submit before it and Begin
 * after it.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a frame: goes through the tree once, sorts everything visible into layers, and draws these through the cameras.</summary>
internal sealed class DrawPass
{
    private const int NoClip = -1;

    /// <summary>
    /// The lists are indexed by the layer's number, so the values of Layer have to run from 0
    /// without gaps. Their order is also the drawing order.
    /// </summary>
    private static readonly Layer[] Layers = Enum.GetValues<Layer>();

    private readonly DrawList[] _lists = [.. Layers.Select(_ => new DrawList())];
    /// <summary>
    /// Mask rectangles in world coordinates, already cut by those of outer masks. Entries refer to
    /// them by index, so they stay until the next Collect.
    /// </summary>
    private readonly List<Vector4> _clips = [];
    private readonly BlurredPicture _blur = new();
    private readonly Material _smooth = new(Shader.Own("smooth"));
    /// <summary>
    /// Shared by DrawSmoothly and PrepareFigures. They don't meet within a layer, because _window
    /// is null during DrawSmoothly.
    /// </summary>
    private RenderTarget? _layer;

    /// <summary>Size of the window while a layer is drawn directly on it. Null while it is drawn on a picture of its own.</summary>
    private Vector2? _window;

    /// <summary>Draws the scene on a window of the given size in pixels. The view converts design coordinates to pixels.</summary>
    public void Draw(Batch batch, Vector2 window, View design)
    {
        Collect();
        batch.ResetCounts();

        // The last layer to blur, or -1 for none. Layers below it are blurred too, whichever
        // camera shows them.
        var blurred = -1;
        foreach (var camera in Camera.All)
            if (camera.IsRunning && camera.IsBlurred) blurred = Math.Max(blurred, (int)camera.To);

        var screen = design;
        if (blurred >= 0) screen = _blur.Begin(batch, design);
        else batch.Begin(window);
        foreach (var layer in Layers)
        {
            var camera = Camera.Of(layer);
            // True also for a layer without a camera, since null doesn't match the pattern.
            batch.IsWhole = camera is not { ShowsWhole: false };
            var isClear = blurred < (int)layer;
            if (isClear && camera is { Smooths: true })
            {
                DrawSmoothly(batch, layer, window, screen);
            }
            else
            {
                // On the blurred picture this must be null: PrepareFigures ends by redirecting the
                // drawing to the window, and the rest of the layer would land there.
                _window = isClear ? window : null;
                Draw(batch, layer, screen);
                _window = null;
            }
            if ((int)layer != blurred) continue;
            // The blurred layers are complete. From here on, drawing goes to the window, so the
            // view for the half-size picture is replaced.
            _blur.End(batch, window, design);
            screen = design;
        }
        batch.IsWhole = false;
        batch.Submit();
        foreach (var list in _lists) list.Clear();
    }

    /// <summary>Draws a layer on a picture of its own, then smooths its edges while copying it to the window.</summary>
    private void DrawSmoothly(Batch batch, Layer layer, Vector2 window, View screen)
    {
        if (_lists[(int)layer].Count == 0) return;
        // Quads collected so far belong to the window, and some may still read _layer from an
        // earlier layer, so they are drawn before it is overwritten.
        batch.Submit();
        RenderTarget.Fit(ref _layer, window);
        _layer!.Use();
        batch.Begin(window);
        Draw(batch, layer, screen);
        batch.Submit();
        RenderTarget.UseWindow(window);
        batch.Begin(window);
        batch.Material = _smooth;
        // The rows of a render target start at the bottom, so the texture's top edge is 1 and its
        // bottom edge 0.
        batch.Quad(_layer.Texture, Matrix4x4.Identity, new Vector4(Vector2.Zero, window.X, window.Y), new Vector4(0, 1, 1, 0), Color.White);
        batch.Material = null;
    }

    private void Draw(Batch batch, Layer layer, View screen)
    {
        var list = _lists[(int)layer];
        if (list.Count == 0) return;
        list.Sort();
        var claimed = false;
        foreach (var camera in Camera.All)
        {
            if (!camera.Shows(layer)) continue;
            // Set before IsRunning is checked: a layer whose cameras are all off stays hidden
            // instead of being drawn as one without a camera.
            claimed = true;
            if (!camera.IsRunning) continue;
            var part = new Vector4(
                new Vector2(camera.Viewport.X, camera.Viewport.Y) * Window.Design,
                (camera.Viewport.X + camera.Viewport.Z) * Window.Design.X,
                (camera.Viewport.Y + camera.Viewport.W) * Window.Design.Y);
            // The camera's view leads from world to design coordinates, and screen from there to
            // pixels.
            Draw(batch, list, screen.After(camera.View.Scale, camera.View.Offset), ToWindow(part, screen), screen);
        }
        if (!claimed) Draw(batch, list, screen, ToWindow(new Vector4(Vector2.Zero, Window.Design.X, Window.Design.Y), screen), screen);
    }

    private void Draw(Batch batch, DrawList list, View view, Vector4 whole, View screen)
    {
        // Has to run before view and clip are set, because its Begin resets both.
        var areSmooth = _window is { } window && PrepareFigures(batch, list, view, whole, window);
        batch.View = view;
        batch.Clip = whole;
        var clip = NoClip;
        foreach (ref readonly var entry in list.Entries)
        {
            if (entry.Clip != clip)
            {
                clip = entry.Clip;
                // The mask's rectangle is in world coordinates and whole in pixels, so it is
                // converted before the two are cut.
                batch.Clip = clip == NoClip ? whole : Common(whole, ToWindow(_clips[clip], view));
            }
            var drawable = entry.Drawable;
            var tint = TintOf(entry);
            if (tint.A == 0) continue;
            if (areSmooth && drawable is ModelRenderer figure)
            {
                // The model is already in _layer. Copying it at its turn in the list keeps its
                // place between pictures and texts, and the current clip still cuts it.
                PutFigure(batch, figure, view);
                if (Drawable.IsWatched) Tell(batch, drawable, tint, 0, screen);
                continue;
            }
            // A material of its own takes precedence over the shape of the surrounding mask.
            batch.Material = drawable.Material ?? entry.Shape;
            batch.Blend = drawable.Blend;
            var quads = batch.QuadCount;
            try
            {
                drawable.Draw(batch, tint);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{drawable.GetType().Name} of \"{drawable.Object.Path}\" can't be drawn and was disabled");
                // One failing component doesn't end the frame. Quads it added before the error are
                // still drawn.
                drawable.Enabled = false;
            }
            if (Drawable.IsWatched) Tell(batch, drawable, tint, quads, screen);
        }
        batch.Material = null;
        batch.Blend = Blend.Normal;
    }

    /// <summary>Reports what a component shows.</summary>
    /// <param name="quads">Number of quads before it was drawn.</param>
    private static void Tell(Batch batch, Drawable drawable, Color tint, int quads, View screen)
    {
        // A model adds no quads to measure, so its area comes from Surroundings, and the number of
        // quads is ignored.
        var area = drawable is ModelRenderer { Surroundings: var (from, to) }
            ? ToWindow(new Vector4(from, to.X, to.Y), batch.View)
            : batch.AreaSince(quads);
        area = Common(area, batch.Clip);
        // Only a visible area is reported, converted from pixels back to design coordinates.
        if (area.X < area.Z && area.Y < area.W)
            drawable.Present(tint, new Vector4(screen.ToWorld(new Vector2(area.X, area.Y)), screen.ToWorld(new Vector2(area.Z, 0)).X, screen.ToWorld(new Vector2(0, area.W)).Y));
    }

    private static Color TintOf(in DrawList.Entry entry)
    {
        var drawable = entry.Drawable;
        var tint = drawable.Color;
        if (drawable.StateTint != Color.White) tint *= drawable.StateTint;
        if (drawable.Material is { } material && material.Color != Color.White) tint *= material.Color;
        // Opacity 255 with a cover of 0.5 becomes 128.
        return entry.Cover == 1 ? tint : tint with { A = (byte)((tint.A * entry.Cover) + 0.5f) };
    }

    // ---- models between pictures and texts: only the models' edges are smoothed

    /// <summary>Draws the models of a list on a picture of their own. Returns false if there are none.</summary>
    private bool PrepareFigures(Batch batch, DrawList list, View view, Vector4 whole, Vector2 window)
    {
        var found = false;
        foreach (ref readonly var entry in list.Entries)
        {
            if (entry.Drawable is not ModelRenderer) continue;
            if (!found)
            {
                found = true;
                // Besides the quads for the window, this draws the copies made for a previous
                // camera, which still read _layer.
                batch.Submit();
                RenderTarget.Fit(ref _layer, window);
                _layer!.Use();
                batch.Begin(window);
                (batch.View, batch.Clip) = (view, whole);
            }
            // Only the camera's area cuts the models here. Masks take effect when PutFigure copies
            // them.
            entry.Drawable.Draw(batch, TintOf(entry));
        }
        if (!found) return false;
        batch.Submit();
        RenderTarget.UseWindow(window);
        batch.Begin(window);
        return true;
    }

    /// <summary>
    /// Copies a model from that picture to its place in the window. Other models within its rectangle are copied, too, and cover what was drawn
    /// on them, so the rectangle has to be tight.
    /// </summary>
    private void PutFigure(Batch batch, ModelRenderer figure, View view)
    {
        if (_window is not { } window) return;
        var (low, high) = figure.Surroundings;
        var from = view.ToWindow(low);
        var size = (high - low) * view.Scale;
        (batch.View, batch.Material, batch.Blend) = (View.Plain, _smooth, Blend.Normal);
        // The copy reads the same pixels that it covers. With a window 1000 high, a model from y =
        // 100 to 400 reads from 0.1 at the bottom to 0.4 at the top.
        batch.Quad(_layer!.Texture, Matrix4x4.Identity, new Vector4(from, size.X, size.Y),
            new Vector4(from.X / window.X, (from.Y + size.Y) / window.Y, (from.X + size.X) / window.X, from.Y / window.Y), Color.White);
        batch.View = view;
    }

    // ---- collecting what is visible

    private void Collect()
    {
        _clips.Clear();
        // ByDepth must be set before the walk, because DrawList.Add builds the sorting key at
        // once.
        foreach (var camera in Camera.All)
            if (camera is { IsRunning: true, SortsByDepth: true })
                for (var layer = camera.From; layer <= camera.To; layer++) _lists[(int)layer].ByDepth = true;
        foreach (var root in Scene.RootList) Walk(root, Layer.RoomControls, 1, NoClip, null);
    }

    /// <summary>
    /// Adds an object and its children, parents first. Layer, cover, clip and shape are passed by
    /// value, so changes reach the children but not the siblings.
    /// </summary>
    private void Walk(SceneObject obj, Layer layer, float cover, int clip, Material? shape)
    {
        if (!obj.Active) return;
        var scale = obj.LocalScale;
        if (scale.X == 0 || scale.Y == 0) return;
        layer = obj.OwnLayer ?? layer;
        var list = _lists[(int)layer];
        var components = obj.ComponentList;

        Mask? mask = null;
        SortingGroup? group = null;
        // A separate pass before anything is added, so that these components work wherever they
        // stand in the list. Fades multiply: 0.5 within 0.5 gives 0.25.
        for (var i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if (component is CanvasGroup { Enabled: true } fade) cover *= fade.Alpha;
            else if (component is SortingGroup { Enabled: true } sorted) group = sorted;
            else if (component is Mask { Enabled: true } clips) mask = clips;
        }
        if (cover <= 0) return;

        var start = list.Count;
        if (mask is not { ShowGraphic: false })
        {
            // The object's own pictures get the outer clip and shape; its mask applies only to the
            // children.
            for (var i = 0; i < components.Count; i++)
                if (components[i] is Drawable { IsRunning: true } drawable) list.Add(drawable, cover, clip, shape);
        }

        var children = obj.ChildList;
        if (children.Count > 0)
        {
            if (mask != null)
            {
                var inner = Bounds(obj);
                _clips.Add(clip == NoClip ? inner : Common(inner, _clips[clip]));
                clip = _clips.Count - 1;
                shape = mask.ShapeMaterial() ?? shape;
            }
            for (var i = 0; i < children.Count; i++) Walk(children[i], layer, cover, clip, shape);
        }
        // Only now are all children in the list. Those that moved to another layer are in a
        // different list and stay outside the group.
        if (group != null) list.Unite(start, group.Order, obj);
    }

    // ---- rectangles are given as left, bottom, right and top

    /// <summary>The object's rectangle in the world. If it is rotated, the smallest upright rectangle around it.</summary>
    private static Vector4 Bounds(SceneObject obj)
    {
        var rect = obj.Rect;
        var world = obj.World;
        var a = Vector2.Transform(new Vector2(rect.X, rect.Y), world);
        var b = Vector2.Transform(new Vector2(rect.X + rect.Z, rect.Y), world);
        var c = Vector2.Transform(new Vector2(rect.X, rect.Y + rect.W), world);
        // The fourth corner follows from the other three, because a transformed rectangle is a
        // parallelogram.
        var d = b + c - a;
        var min = Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d));
        var max = Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d));
        return new Vector4(min, max.X, max.Y);
    }

    private static Vector4 Common(Vector4 a, Vector4 b)
    {
        var min = Vector2.Max(new Vector2(a.X, a.Y), new Vector2(b.X, b.Y));
        // Keeps the right and top edges from falling below the left and bottom ones. For 0 to 10
        // and 20 to 30 the result is 20 to 20, which is empty.
        var max = Vector2.Max(min, Vector2.Min(new Vector2(a.Z, a.W), new Vector2(b.Z, b.W)));
        return new Vector4(min, max.X, max.Y);
    }

    private static Vector4 ToWindow(Vector4 area, View view) =>
        new(view.ToWindow(new Vector2(area.X, area.Y)), (area.Z * view.Scale.X) + view.Offset.X, (area.W * view.Scale.Y) + view.Offset.Y);
}
