/*
 * Offers the daily bonus and a strip of cannon pages that can be dragged or turned by buttons.
 * Dragging moves the strip and adds up dir; on release, EndDrage turns its sign into a call of
 * Page, which aligns the strip and updates current. When the page changes, PlayAnima rebuilds
 * cannon, wings and bullet through ChangeSkin and starts a new firing loop in que.
 */
using System.Numerics;
using Client.Framework;
using Client.Tables;
using Engine;
using static Protocol.CMD_User_Service;

namespace Client.Hall;

/// <summary>A daily bonus for nobles, and a preview of ten cannons with their wings.</summary>
public sealed class VipDialog() : ServicePanel("Panel_Vip")
{
    private const int Skins = 10;
    private const float PageWidth = 1400;
    private const float Range = 78;

    /// <summary>Number of the shown cannon, from 1.</summary>
    private int current = 1;

    /// <summary>Distance dragged since the last page.</summary>
    private float dir;
    private Sequence? que;

    public void OnClickBuy() => Leave(HallButtonClick.Shop);

    /// <summary>
    /// The button is switched off only when the answer arrives, not on the click.
    /// </summary>
    public void OnClickDailyBonus() => Ask<CMD_GP_VipWelfareResult>(new CMD_GP_GetVipWelfare(), _ => SetDailyBonusButton(false));

    /// <param name="direction">Direction of the change: 1 for the previous cannon, -1 for the next one.</param>
    public void Page(int direction)
    {
        var next = Math.Clamp(current - direction, 1, Skins);
        // The strip is placed even if the page stays the same, so that a drag beyond the first or
        // last page snaps back.
        PlaceStrip(next);
        if (next == current) return;
        current = next;
        PlayAnima();
    }

    protected override void OnFirstRun()
    {
        SetDailyBonusButton(false);
        // The bonus can be taken only if none has been collected yet and the player's level isn't
        // 0.
        AskForPage<CMD_GP_VipWelfareUserInfo>(new CMD_GP_QueryVipWelfare(), record => SetDailyBonusButton(record.cbAlreadyCount == 0 && Me.m_MemberOrder != 0));
        var drag = GetHolon("VipItem")!.GetOrAddComponent<PointerListener>();
        drag.Add(PointerKind.Drag, data => OnDraged(data.Movement.X));
        drag.Add(PointerKind.EndDrag, _ => EndDrage());
        PlayAnima();
    }

    private void SetDailyBonusButton(bool on) => GetUIComponent<Button>("Button_DailyBonus")?.Interactable = on;

    // ---- preview

    private void OnDraged(float by)
    {
        var strip = GetHolon("Content")!;
        var x = strip.LocalPosition.X + by;
        // The strip stays between -12600, which is (1 - 10) * 1400, and 0. Movement beyond these
        // ends isn't added to dir, so pulling right on the first page leaves it at 0 and turns
        // nothing.
        if (x is < (1 - Skins) * PageWidth or > 0) x = Math.Clamp(x, (1 - Skins) * PageWidth, 0);
        else dir += by;
        strip.LocalPosition = strip.LocalPosition with { X = x };
    }

    /// <summary>Changes the page by one, no matter how far it was dragged.</summary>
    private void EndDrage()
    {
        var way = Math.Sign(dir);
        // Reset on every release, or the distance of this drag would count towards the next one.
        dir = 0;
        var before = current;
        if (way == 0) PlaceStrip(current);
        else Page(way);
        if (current != before) CallBackHallSound?.Invoke(HallSoundType.Click);
    }

    private void PlaceStrip(int page)
    {
        var strip = GetHolon("Content")!;
        // Page 1 lies at 0 and page 3 at (1 - 3) * 1400 = -2800.
        strip.LocalPosition = strip.LocalPosition with { X = (1 - page) * PageWidth };
    }

    /// <summary>Shows the current cannon, which fires repeatedly.</summary>
    private void PlayAnima()
    {
        // The old sequence moves a bullet that ChangeSkin is about to clear away, so it is stopped
        // first.
        que?.Kill();
        GetHolon("Button_left")?.Active = current > 1;
        GetHolon("Button_right")?.Active = current < Skins;
        var (cannon, bullet) = ChangeSkin(current);
        var id = Define.CannonSkinForVIPLevel[current];
        var figure = cannon.Find("Skelda")!.GetComponent<Skeleton>()!;
        var muzzle = cannon.Find("ShootPoint")!.LocalPosition;
        // One cycle: the shell appears at the muzzle at 1.1 s, flies 78 units up from 1.2 s to 1.7
        // s, becomes a net at 1.6 s, shortly before the flight ends, and is hidden at 2.2 s.
        que = new Sequence()
            .Insert(1.1, () =>
            {
                BulletState(bullet, pao: true);
                bullet.LocalPosition = muzzle;
                figure.Play(Define.FireAnimation(id, 3), loop: false, () => figure.Play(Define.IdleAnimation(id, 3), loop: true));
            })
            .Insert(1.2, Tween.Value(0f, Range, 0.5, way => bullet.LocalPosition = muzzle + new Vector3(0, way, 0)))
            .Insert(1.6, () => BulletState(bullet, pao: false))
            .Insert(2.2, () => bullet.Active = false)
            .Loops(-1).Owner(cannon);
    }

    /// <summary>
    /// Clears the seat before filling it, so only one cannon is on it. The wings' position comes
    /// from an integer division: cannons 1 and 2 give 1, cannons 9 and 10 give 5. The bullet is
    /// returned hidden, and the sequence in PlayAnima makes it visible.
    /// </summary>
    private (SceneObject Cannon, SceneObject Bullet) ChangeSkin(int level)
    {
        var seat = GetHolon("Obj_SeatCannon")!;
        Util.ClearChild(seat);
        Write("Text_VipSkin", Define.VipCannonName.GetValueOrDefault(level, ""));
        // Two cannons share a pair of wings.
        ConnonDemo.GetWingDemo(Define.WingValue.GetAt((level + 1) / 2).Value, seat);
        var cannon = ConnonDemo.GetIdle(Define.CannonSkinForVIPLevel[level], seat);
        var bullet = ConnonDemo.GetBullet(Define.CannonSkinForVIPLevel[level], cannon);
        bullet.LocalAngles = new(0, 0, 90);
        bullet.Active = false;
        return (cannon, bullet);
    }

    /// <summary>Shows the bullet as a shell, or as a net.</summary>
    private static void BulletState(SceneObject bullet, bool pao)
    {
        // Needed in each cycle, because the previous one ended by hiding the bullet.
        bullet.Active = true;
        bullet.Find("pao")!.Active = pao;
        bullet.Find("wang")!.Active = !pao;
        if (!pao) bullet.Find("wang")!.GetComponent<Skeleton>()!.Play("wang3");
    }
}
