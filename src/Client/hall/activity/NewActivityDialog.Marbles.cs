using System.Numerics;
using Client.Framework;
using Engine;
using Protocol;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

// Activity 30: a marble falls from peg to peg into the slot that the server has drawn.
public sealed partial class NewActivityDialog
{
    private const int PegRows = 11, PegColumns = 21;

    /// <summary>Number of marbles that each kind of draw costs. Its buttons are named after it.</summary>
    private static readonly int[] MarbleKinds = [5, 2, 1];

    /// <summary>Columns in which a marble can enter the first row.</summary>
    private static readonly int[] FirstIndex = [6, 8, 10, 12, 14];

    private static readonly Color FromPool = new(200, 104, 0);

    private SpriteAtlas? DZUI;

    /// <summary>Index of the chosen kind of marbles. <see cref="show_button"/> tells whether its button has slid in.</summary>
    private int cur_select = -1;
    private bool show_button;

    public void InitMarbles()
    {
        DZUI ??= AtlasOf("ui_activity_marbles");
        var dsm = OpenPage(Activities.Marbles, page =>
        {
            Bind(page.Find("Button_MyProCountBg"), () => GetActivityProperty(Activities.Marbles, ActivityData.Marbles!.PropertyGift));
            for (var i = 0; i < MarbleKinds.Length; i++)
            {
                var kind = i;
                Bind(page.Find($"Button_Select{MarbleKinds[kind]}"), () => OnSelectMarbleType(page, kind));
                Bind(page.Find($"Button_Select{MarbleKinds[kind]}/Button_Atack"), () => DZGetAward(kind));
            }
            BindPart(page.Find("Button_rule"), page.Find("Panel_Rule"), page.Find("Panel_Rule/Button_close"));
            PlacePegs(page.Find("ObstaclesParent")!);
            cur_select = -1;
        });
        Write(dsm, "AwardPoolBg/DZ_AwardPool", $"{ActivityData.Marbles!.i64Storage:D11}");
        GetActivityBroadcast(Activities.Marbles, false);
        if (cur_select < 0) OnSelectMarbleType(dsm, 0);
        else RefreshDownDZPanel(dsm, cur_select);
    }

    /// <summary>Lets the button of the chosen kind slide in, and the others out. A second click on the same kind lets it slide out again.</summary>
    public void OnSelectMarbleType(SceneObject dsm, int s_type)
    {
        show_button = s_type != cur_select || !show_button;
        cur_select = s_type;
        for (var kind = 0; kind < MarbleKinds.Length; kind++)
        {
            var button = dsm.Find($"Button_Select{MarbleKinds[kind]}")!;
            var isIn = kind == s_type && show_button;
            Tween.KillTarget(button);
            button.TweenX(isIn ? 285 : 422, 0.2);
            button.Find("Button_Atack")!.Active = isIn;
        }
        RefreshDownDZPanel(dsm, s_type);
    }

    public void RefreshDownDZPanel(SceneObject dsm, int b_index)
    {
        var data = ActivityData.Marbles!;
        for (var i = 0; i < data.i64GoldCount.GetLength(1); i++)
        {
            if (dsm.Find($"Panel_down/down_{i + 1}") is not { } slot) continue;
            var pool = data.cbStorage[b_index, i] == 1;
            Write(slot, "Text", Util.NumberChageToWan(data.i64GoldCount[b_index, i]) + (pool ? "%" : ""));
            slot.Find("Text")?.GetComponent<Text>()?.Color = pool ? FromPool : Color.White;
            slot.Find("Image")?.GetComponent<Image>()?.Sprite = DZUI?.Get(pool ? "color1" : "color0");
        }
    }

    public void DZGetAward(int kind) => StakeItems(Activities.Marbles, MarbleKinds[kind], 1, "弹珠不足!", info: kind + 1);

    public void DZResult(CMD_GP_ActivityResult data)
    {
        var dsm = PageOf(Activities.Marbles)!;
        if (data.wRecordIndex[0] >= FirstIndex.Length || GetPointIndex(FirstIndex[data.wRecordIndex[0]], data.wRecordIndex[1]) is not { } path)
        {
            // The server's slot can't be reached on the pegs. The award is paid anyway.
            End();
            return;
        }
        var marble = dsm.Find("ObstaclesParent/Empty_Marble_Item")!;
        SetObjSprite(marble, DZUI?.Get($"b{OPCount}"));
        Tween.KillTarget(marble);
        marble.Active = true;
        marble.LocalPosition = PegAt(0, path[0]) + new Vector3(0, 45, 0);
        DoDownActionDZ(marble, path, 0, End);

        // A smaller pool would tell earlier that the marble wins a part of it.
        void End()
        {
            Write(dsm, "AwardPoolBg/DZ_AwardPool", $"{data.i64Storage:D11}");
            FinishAfter(0.5, dsm);
        }
    }

    public void DZRecord(CMD_GP_ActiveRecordResult data) => Roll(Activities.Marbles, data, GetDSMRecordString);

    /// <summary>
    /// Chooses a random path from a start column to an end column, with a step to the left or right in each row. Returns null if there is none.
    /// </summary>
    public static int[]? GetPointIndex(int startPoint, int endPoint)
    {
        var ways = WaysTo(endPoint);
        if (startPoint is < 0 or >= PegColumns || ways[0][startPoint] == 0) return null;
        var path = new int[PegRows];
        path[0] = startPoint;
        for (var row = 1; row < PegRows; row++)
        {
            var (left, right) = (path[row - 1] - 1, path[row - 1] + 1);
            var toLeft = left < 0 ? 0 : ways[row][left];
            var toRight = right >= PegColumns ? 0 : ways[row][right];
            path[row] = Pick(toLeft + toRight) < toLeft ? left : right;
        }
        return path;
    }

    /// <summary>Number of paths from each peg, by row and column, to a column of the last row.</summary>
    private static int[][] WaysTo(int endPoint)
    {
        var ways = new int[PegRows][];
        for (var row = PegRows - 1; row >= 0; row--)
        {
            ways[row] = new int[PegColumns];
            for (var column = 0; column < PegColumns; column++)
            {
                ways[row][column] = row == PegRows - 1
                    ? column == endPoint ? 1 : 0
                    : (column > 0 ? ways[row + 1][column - 1] : 0) + (column < PegColumns - 1 ? ways[row + 1][column + 1] : 0);
            }
        }
        return ways;
    }

    private static Vector3 PegAt(int row, int column) => new((31.5f * column) - 315, 150 - (31.5f * row), 0);

    /// <summary>Places the pegs as a triangle that widens to the full width. Those of the last row can't be seen: there, the marble lies in its slot.</summary>
    private static void PlacePegs(SceneObject parent)
    {
        var template = parent.Find("Obstacle")!;
        for (var row = 0; row < PegRows; row++)
        {
            var first = row <= 6 ? 6 - row : row % 2;
            for (var column = first; column < PegColumns - first; column += 2)
            {
                var peg = template.Clone(parent);
                peg.Name = $"Obstacle_{row}_{column}";
                peg.LocalPosition = PegAt(row, column);
                peg.GetComponent<Image>()?.Enabled = row < PegRows - 1;
                peg.SetAsFirstSibling();
            }
        }
        template.Destroy();
    }

    /// <summary>Lets the marble fall to the next peg, and then to the following ones. Each peg shakes when it is hit.</summary>
    private void DoDownActionDZ(SceneObject marble, int[] path, int row, Action whenDown)
    {
        if (row == PegRows)
        {
            whenDown();
            return;
        }
        marble.TweenMove(PegAt(row, path[row]) + new Vector3(0, 18, 0), 0.35).Ease(Ease.InQuart).OnComplete(() =>
        {
            marble.LocalAngles = default;
            LightRun.Tick();
            if (marble.Parent?.Find($"Obstacle_{row}_{path[row]}") is { } peg) peg.TweenPunchScale(new Vector3(0.5f, 0.5f, 0), 0.3, 10, 0.5f);
            DoDownActionDZ(marble, path, row + 1, whenDown);
        });
        marble.TweenTurn(90, 0.35).Ease(Ease.InQuart);
    }
}
