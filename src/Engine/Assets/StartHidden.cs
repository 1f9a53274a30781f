namespace Engine;

/// <summary>
/// Hides an object after its template was cloned. The object is active at first, so that code can find it by name. It is hidden when
/// a component has registered all names, or at the latest before the first frame is drawn.
/// </summary>
public sealed class StartHidden : Component
{
    protected override void OnFirstRun() => Hide();

    public static void HideBelow(SceneObject root)
    {
        foreach (var marked in root.GetAllBelow<StartHidden>()) marked.Hide();
    }

    private void Hide()
    {
        SetActive(false);
        Destroy();
    }
}
