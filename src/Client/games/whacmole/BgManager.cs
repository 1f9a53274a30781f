/*
 * Shows the background of the scene named by a SetScene message and hides the others; the first
 * run starts with the meadow.
 */
using Client.Framework;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

/// <summary>Background of the scene. The box scene has a different decoration each time.</summary>
public sealed class BgManager : WhacMoleBase
{
    private const int Decorations = 3;

    private int CurChildIndex;

    public void ChangeBg(int index)
    {
        Window.AwaitView();
        for (var scene = Meadow; scene <= BossField; scene++) Show($"Empty_WM_Bg{scene}", scene == index);
        if (index != BoxScene) return;
        // The index moves before use, so successive box scenes show bg1_fz2, bg1_fz3, then
        // bg1_fz1.
        CurChildIndex = (CurChildIndex + 1) % Decorations;
        for (var i = 0; i < Decorations; i++) Show($"bg1_fz{i + 1}", i == CurChildIndex);
    }

    protected override void OnCreated() => On(MoleMessages.SetScene, ChangeBg);

    protected override void OnFirstRun() => ChangeBg(Meadow);
}
