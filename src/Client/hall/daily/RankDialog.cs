/*
 * Keeps three rankings in datas and draws the selected one into a fixed set of slots. Opening the
 * dialog requests all three; each answer passes through Load and Read to ReceiveData, which stores
 * it and redraws only if its tab is selected. Switching tabs draws whatever is stored at once and
 * requests the list again only if its last request failed. Requests, tabs and drawing share
 * m_nCurSelect, so a late answer can't overwrite another tab.
 */
using System.Numerics;
using System.Text.Json;
using Client.Boot;
using Client.Framework;
using Client.Net;
using Engine;

namespace Client.Hall;

/// <summary>Players with the most gold, red packets and torpedoes: three on a podium, fifty in a list. A click on a head enlarges it.</summary>
public sealed class RankDialog() : HallPanel("Panel_Rank")
{
    private const int Podium = 3;
    private const int Rows = 50;

    /// <summary>
    /// Makes an entry with a missing value, or with null for the name, fail with a JsonException,
    /// which Read turns into null. The picture may be null but must be present.
    /// </summary>
    private static readonly JsonSerializerOptions Strict = new() { RespectRequiredConstructorParameters = true, RespectNullableAnnotations = true };

    /// <summary>
    /// Ordered by list number, like datas and the tab buttons.
    /// </summary>
    private static readonly string[] Headers = ["Image_Coin_Rank", "Image_RP_Rank", "Image_Boom_Rank"];

    /// <summary>Position of the enlarged head for each place on the podium.</summary>
    private static readonly Dictionary<string, Vector2> HeadPlaces =
        new() { ["TopThree1"] = new(2, 145), ["TopThree2"] = new(-261, 127), ["TopThree3"] = new(268, 111) };

    /// <summary>
    /// An element is null until its list has arrived. A loaded list stays in place while it is
    /// requested again.
    /// </summary>
    private readonly RankData[]?[] datas = new RankData[]?[3];
    /// <summary>
    /// True while a list is being requested and after it has arrived. Only a failure or AskForAll
    /// resets it.
    /// </summary>
    private readonly bool[] _asked = new bool[3];
    /// <summary>
    /// The podium comes first, then the rows, so the index of a slot is also the index of its entry
    /// in the ranking.
    /// </summary>
    private readonly List<SceneObject> _slots = [];
    /// <summary>
    /// Starts at -1, so that the first SwitchTabPage(0) counts as a change and isn't skipped.
    /// </summary>
    private int m_nCurSelect = -1;

    protected override SceneObject RetryPlace => GetHolon("ScrollRect_Rank") ?? base.RetryPlace;

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void OnClick1() => SwitchTabPage(0);

    public void OnClick2() => SwitchTabPage(1);

    public void OnClick3() => SwitchTabPage(2);

    public void OnClickHeadClose() => GetHolon("Panel_Head_Rank")?.Active = false;

    /// <param name="list">Number of the list: 0 for gold, 1 for red packets, 2 for torpedoes.</param>
    /// <param name="otherwise">Called if no list could be loaded.</param>
    internal static void Load(int list, Action<RankData[]> show, Action? otherwise = null) => HttpWeb.DownloadText($"{AppConst.RankAddress}{list + 1}", text =>
    {
        // Text that can't be read counts as a failure, just like a failed download.
        if (Read(text) is { } ranking) show(ranking);
        else otherwise?.Invoke();
    }, _ => otherwise?.Invoke());

    /// <summary>Parses a ranking. Returns null if the text isn't a valid one.</summary>
    internal static RankData[]? Read(string text)
    {
        try
        {
            // The serializer doesn't check array elements for null, so "[null]" would pass without
            // the second test. The text "null" gives null by the first one.
            return JsonSerializer.Deserialize<RankData[]>(text, Strict) is { } list && !list.Contains(null) ? list : null;
        }
        catch (JsonException e)
        {
            Log.Warn($"a ranking can't be read: {e.Message}");
            return null;
        }
    }

    protected override void OnFirstRun()
    {
        for (var place = 1; place <= Podium; place++) Add(GetHolon($"TopThree{place}")!, onPodium: true);
        var row = Bundles.Template("hall_prefab/Empty_Rank_Item.prefab");
        for (var i = 0; i < Rows; i++) Add(row.Clone(GetHolon("ScrollRect_Rank_Content")), onPodium: false);
        foreach (var slot in _slots) slot.Active = false;
        foreach (var back in new[] { "Empty_Rank", "ScrollRect_Rank" })
            GetHolon(back)?.GetOrAddComponent<PointerListener>().Add(PointerKind.Down, _ => OnClickHeadClose());

        Follow(ShowPlayer);
        OnClickHeadClose();
        // Runs before a tab is selected. SwitchTabPage(0) then finds list 0 already requested and
        // doesn't ask twice.
        AskForAll();
        KeepPage(AskForAll);
        SwitchTabPage(0);
        On(HallMessages.PurchaseCredited, AskForAll);
    }

    private void AskForAll()
    {
        // Without this, Ask would skip the lists that have already arrived, and a refresh would do
        // nothing.
        Array.Clear(_asked);
        for (var list = 0; list < datas.Length; list++) Ask(list);
    }

    private void ShowPlayer()
    {
        Write("Text_MyName_Rank", TextLayout.Escape(Me.m_pNickName));
        Write("Text_MyVip_Rank", $"{Me.m_MemberOrder}");
        WebImageDataMgr.Instance.ShowHead(GetUIComponent<Image>("Image_PlayerHead_Rank"), Me.m_pUserIcon);
        if (GetHolon("Image_PlayerHeadBorder_Rank") is { } border) ResourceFactory.LoadVipBorder(Me.m_MemberOrder, border, 60, 60);
    }

    /// <summary>Loads a list. If that fails, a button in its place tries again, and so does opening its page.</summary>
    private void Ask(int list)
    {
        if (_asked[list]) return;
        _asked[list] = true;
        if (list == m_nCurSelect) HideRetry();
        Load(list, ranking =>
        {
            // The dialog may have been closed before the answer came.
            if (IsAlive) ReceiveData(ranking, list);
        }, () =>
        {
            // Reset even if another tab is selected, so that opening this list's tab later
            // requests it again.
            _asked[list] = false;
            if (IsAlive && list == m_nCurSelect) ShowRetry(() => Ask(list));
        });
    }

    private void Add(SceneObject slot, bool onPodium)
    {
        _slots.Add(slot);
        var head = slot.Find("Image_PlayerHead")!;
        Bind(head, () => OnClickHead(head, onPodium));
    }

    private void ReceiveData(RankData[] list, int index)
    {
        datas[index] = list;
        if (index == m_nCurSelect) RefreshList();
        // Only the gold ranking is passed on to listeners outside this dialog, whichever tab is
        // selected.
        if (index == 0) HallMessages.Ranking.Send(list);
    }

    private void SwitchTabPage(int index)
    {
        OnClickHeadClose();
        if (index == m_nCurSelect) return;
        m_nCurSelect = index;
        for (var tab = 0; tab < datas.Length; tab++)
        {
            GetHolon($"Button_{tab}_0")?.Active = tab != index;
            GetHolon($"Button_{tab}_1")?.Active = tab == index;
            GetHolon(Headers[tab])?.Active = tab == index;
        }
        GetUIComponent<ScrollView>("ScrollRect_Rank")?.ToTop();
        // Removes the button left by the previous tab's failure. It comes before Ask, which may
        // show one for the new tab.
        HideRetry();
        Ask(index);
        RefreshList();
    }

    private void RefreshList()
    {
        var list = datas[m_nCurSelect];
        // Gives -1 both when the list hasn't arrived and when the player isn't in it. The score is
        // then empty and the rank 0; a player at index 2 has rank 3.
        var own = Array.FindIndex(list ?? [], one => one.UserID == Me.m_dwUserID);
        GetHolon("Image_Rank_Rank")?.Active = own >= 0;
        GetHolon("Image_NoRank_Rank")?.Active = own < 0;
        Write("Text_MyScore_Rank", own < 0 ? "" : $"{list![own].RankCount:N0}");
        Write("Text_MyRank_Rank", $"{own + 1}");
        for (var i = 0; i < _slots.Count; i++)
        {
            // The comparison is false for a null list, so all slots are hidden until it arrives. A
            // list of 10 fills the podium and seven rows; entries beyond the last slot aren't
            // shown.
            _slots[i].Active = i < list?.Length;
            if (i < list?.Length) Fill(_slots[i], i, list[i]);
        }
    }

    private void Fill(SceneObject slot, int place, RankData who)
    {
        // This text is optional in a slot. The parts below must exist, or filling the slot throws.
        slot.Find("Text_Rank4")?.GetComponent<Text>()!.Value = $"{place + 1}";
        slot.Find("Text_Name")!.GetComponent<Text>()!.Value = TextLayout.Escape(who.NickName);
        slot.Find("Empty_vip/Text_MyVip_Rank")!.GetComponent<Text>()!.Value = $"{who.MemberOrder}";
        slot.Find("Empty_Score/Text_Score")!.GetComponent<Text>()!.Value = $"{who.RankCount:N0}";
        for (var tab = 0; tab < datas.Length; tab++) slot.Find($"Empty_Score/Image_{tab + 1}")!.Active = tab == m_nCurSelect;
        WebImageDataMgr.Instance.ShowHead(slot.Find("Image_PlayerHead")!.GetComponent<Image>(), who.UserIcon);
        ResourceFactory.LoadVipBorder(who.MemberOrder, slot.Find("Image_PlayerHeadBorder")!, 60, 60);
    }

    private void OnClickHead(SceneObject currentHead, bool TopThree)
    {
        if (GetHolon("Image_Head_Rank") is not { } grown) return;
        var picture = currentHead.GetComponent<Image>()!;
        grown.GetComponent<Image>()!.Sprite = picture.OverrideSprite ?? picture.Sprite;
        GetHolon("Panel_Head_Rank")!.Active = true;
        // Stops an animation still running from an earlier click, which would work against the
        // position and scale set below.
        Tween.KillTarget(grown);
        // The enlarged head starts at the clicked one with no size, then grows while it moves to
        // its final place.
        grown.WorldPosition = currentHead.WorldPosition;
        grown.LocalScale = Vector3.Zero;
        grown.TweenScale(1, 0.1);
        // Heads from the list share one target. A podium head finds its target by the name of its
        // slot; with an unknown name it only grows where it is.
        if (!TopThree) grown.TweenAnchored(new(-190, -35), 0.1);
        else if (HeadPlaces.TryGetValue(currentHead.Parent!.Name, out var place)) grown.TweenAnchored(place, 0.1);
    }
}
