/*
 * Lets the player draw a reward from a row of socks. The draw itself lives in
 * ChristmasSignControl, and this class only supplies the steps for FestivalDrawUI: TryDraw opens
 * the chosen sock, Reveal animates it, ShowResult shows the waiting reward and Collect takes it.
 * The stage is derived from Socks.Waiting, so a reward that has been drawn but not taken keeps the
 * screen in the Select stage. Refresh runs every second and brings buttons, colours and texts in
 * line with that state.
 */
using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Five socks over the fire. The player chooses one, and opens it.</summary>
public sealed class ChristmasSignUI : FestivalDrawUI
{
    const float FlyTime = 1.1f, Swollen = 1.2f, SwellTime = 0.15f;

    /// <summary>The colour of the socks when the player cannot open any more today.</summary>
    static readonly Color empty = Color.Parse("#8C93B8");

    protected override DrawStage Stage => Socks.Waiting == null ? DrawStage.Normal : DrawStage.Select;

    protected override int VideoPlace => ChristmasSignControl.MorePlace;

    protected override BaseUI? Behind => Screens.GetUI<ChristmasActivityUI>();

    static ChristmasSignControl Socks => ChristmasActControl.I.Socks;

    public override void Refresh()
    {
        base.Refresh();
        Get("SelectFreeBtn").SetActive(Socks.IsFree);
        Get("objSelectADBtn").SetActive(!Socks.IsFree && Socks.LeftToday > 0);
        Get("SelectADBtnGray").SetActive(Socks.LeftToday == 0);
        // The free draw is tested first, then the draws left today, so the last text appears only
        // when neither is there.
        Get<Text>("tip").SetLang(Socks.IsFree ? "ChristmasSignUI_free" : Socks.LeftToday > 0 ? "ChristmasSignUI_pick" : "ChristmasSignUI_done");
        // The cast holds because AddCups puts only ChristmasSignCupItem into the list.
        foreach (var sock in Cups.Cast<ChristmasSignCupItem>())
            sock.Cup.Color = Socks.LeftToday > 0 ? Color.White : empty;
        Get<Text>("texTimes").Value = $"{LangConfigHelper.ChristmasSignUI_flg2}{Socks.LeftToday}/{ChristmasSignControl.MostADay}";
        Get("btnMysteriousGift").SetActive(Socks.HasGift);
        Get("objMysteriRP").SetActive(Socks.IsGiftReady);
        Get("tag").SetActive(!Socks.IsGiftReady);
    }

    protected override void Awake()
    {
        base.Awake();
        Get("chair").SetActive(ChristmasActControl.I.Chats.IsOver);
        Get<Text>("texMysteriousGetTime").Value = ChristmasActControl.DateText("ChristmasSignUI_flg4", Socks.GiftTime);
        Get<Button>("btnMysteriousGift").AddClick(() =>
        {
            // TakeGift returns false if there was nothing to take, and then a tip appears. Refresh
            // follows in both cases, so that the button matches the new state at once.
            if (!Socks.TakeGift())
                MainLevelPlayUICtrl.I.ShowTip("ChristmasSignUI_Tip1");
            Refresh();
        });
        Get<Button>("btnRatioTip").AddClick(static () => Screens.Show<ChristmasSignRatioUI>());
        Listen(GlobalEventType.Item_ItemChange, _ => ShowGingerbread());
        ShowGingerbread();
        // Some of the state changes with time and not by a click, for example when the gift
        // becomes ready, so the screen checks it again every second.
        EverySecond(Refresh);
    }

    /// <summary>
    /// Uses the socks that are already in the screen instead of loading new ones. The list must be
    /// empty at the start, because cups[i] has to be the item just added for child i.
    /// </summary>
    protected override void AddCups(List<FestivalCupItem> cups)
    {
        var line = Get("objItemContent").Transform;
        for (var i = 0; i < line.ChildCount; i++)
        {
            cups.Add(new ChristmasSignCupItem());
            cups[i].InstantiateNoNewItem(line.GetChild(i).GameObject);
        }
    }

    /// <summary>
    /// Without a break, only a free draw goes on to Open. Otherwise the condition stops before the
    /// call, and no sock is opened.
    /// </summary>
    protected override bool TryDraw(FestivalCupItem cup, bool withBreak) =>
        (withBreak || Socks.IsFree) && Socks.Open(((ChristmasSignCupItem)cup).Name);

    // The sock grows, leaves its nail and flies to the middle of the screen.
    protected override IEnumerator Reveal(FestivalCupItem cup)
    {
        var hanging = ((ChristmasSignCupItem)cup).Cup;
        var sock = ShowSock();
        Get("objPointSelectPoint").SetActive(true);
        hanging.GameObject.SetActive(false);
        sock.Transform.Position = hanging.Transform.Position;
        // Makes the big sock start at the height of the hanging one. If that is 150 high and the
        // big one 300, the scale starts at 0.5, swells to 0.6 and ends at 1.
        var size = hanging.RectTransform.Size.Y / sock.RectTransform.Size.Y;
        sock.Transform.LocalScale = new(size);
        Get<CanvasGroup>("imgTip").FadeTo(0, SwellTime).Unscaled().OwnedBy(this);
        AudioControl.I.PlayAudio(AudioDefine.sock);
        yield return sock.Transform.ScaleTo(size * Swollen, SwellTime).Unscaled().OwnedBy(this);
        // Not waited for, so that the sock grows while it flies. Both take FlyTime and end
        // together.
        sock.Transform.ScaleTo(1, FlyTime).Unscaled().OwnedBy(this);
        yield return sock.RectTransform.AnchoredMoveTo(default, FlyTime).Eased(Ease.InOutQuart).Unscaled().OwnedBy(this);
        // The nail gets its sock back only after the flight, so that the same sock is not seen
        // twice.
        hanging.GameObject.SetActive(true);
        Get<CanvasGroup>("imgTip").Alpha = 1;
    }

    protected override void ShowResult()
    {
        // Without a waiting reward there is nothing to show, and the objects stay as they are.
        if (Socks.Waiting is not { } reward)
            return;
        // Puts the sock in the middle even if Reveal has not moved it there.
        ShowSock().RectTransform.AnchoredPosition = default;
        Get<Text>("texSignDesc").Value = Socks.Wish;
        var kind = ItemhControl.I.GetItemType(reward.itemId);
        Get("objTitleInfo").ShowTitle(kind == ItemhType.SkinTitle ? reward.itemId : 0);
        // A title is shown by its own object in place of the icon. Titles and head frames have no
        // number, and a head frame keeps its icon.
        Get("imgItemIcon").SetActive(kind != ItemhType.SkinTitle);
        Get("texItemNum").SetActive(kind is not (ItemhType.SkinTitle or ItemhType.SkinHeadFrame));
        Get<Text>("texItemNum").Value = reward.ShortCount;
        if (kind != ItemhType.SkinTitle)
            Get<Image>("imgItemIcon").SetItemIcon(reward.itemId);
    }

    protected override void Collect() => Socks.Take();

    /// <summary>
    /// Sets the picture each time, because the chosen sock can differ from one draw to the next.
    /// </summary>
    Image ShowSock()
    {
        var sock = Get<Image>("imgSelectSocks");
        sock.SetSpriteNew(Socks.Sock, "Christmas");
        return sock;
    }

    void ShowGingerbread() => Get<Text>("texGingerbread").Value = ItemhControl.I.GetItemCount(ItemHConst.Item_Gingerbread).ToBigNumExtension();
}
