namespace Engine;

/// <summary>
/// The object is active when its template is cloned, so that code can find it by name, and hidden right after: when a
/// component that registers names has done so, or at the latest before the first picture.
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
