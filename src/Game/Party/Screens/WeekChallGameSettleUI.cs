/*
 * Shows one completed drink and closes in one of two ways, chosen in Awake by the drink's sticker
 * count. With stickers, the button runs Take, whose flight ends in CloseSelf. Without them, a tap
 * on the mask runs Leave. CloseBefore then moves the game on, to the end screen after the last
 * drink or else to the next one.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The pop-up for a completed drink of the party. The player already owns the stickers that it shows.</summary>
public sealed class WeekChallGameSettleUI : LevelPopUI
{
    const string Sticker = "<sprite name=\"home_icon_daibi\">";

    /// <summary>Seconds before a tap anywhere can close the pop-up.</summary>
    const float TimeToLook = 1;

    FlyCoinAnima? flight;
    bool isTaken;

    protected override bool OpensAutomatically => true;

    PartyDrink Done => GetArg<PartyDrink>()!;

    protected override void Awake()
    {
        OpenSound = AudioDefine.bubbletea;
        Get<Image>("icon").ShowDrink(Done.Drink.imgName);
        Get<Text>("texName").SetLang(Done.Drink.nameKey);
        Get<Text>("texDesc").SetLang(Done.Drink.introContent);
        Get<StateComponent>("StatePoint").SetState(Done.Stickers > 0 ? "FirstCom" : "NoFirstCom");
        Get<Text>("texGet").Value = $"{Lang.Text("collectionUI_receive")}{Sticker}{Done.Stickers}";
        Get<Text>("texAlradyGet").SetLang("weekChallG_tip", Sticker);
        flight = new(Get("objFly"), MainLevelPlayUICtrl.I.Shown?.settingsRect.Position ?? default, null, CloseSelf);
        if (Done.Stickers > 0)
        {
            CloseByAction(Take, "getStrickerBtn");
            return;
        }
        CloseByAction(Leave, "imgMask");
        Tween.Call(TimeToLook, () => Get("texTip").SetActive(true)).OwnedBy(this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        flight?.KillAnimaSqe();
        // Without an open level screen there is no level to continue, so the advert and the next
        // step are skipped.
        if (!MainLevelPlayUICtrl.I.IsOpen)
            return;
        AdControl.I.ShowGameSettleInsertAD();
        if (Done.IsLast)
            Screens.Show<WeekChallOverComUI>(Done);
        else
            WeekLimitChallControl.I.Level.StartNextDrink();
    }

    void Leave()
    {
        // The hint turns active after TimeToLook, so its visibility doubles as the permission to
        // close; earlier taps do nothing.
        if (Get("texTip").ActiveSelf)
            CloseSelf();
    }

    void Take()
    {
        // The pop-up stays open during the flight, so a second tap would start the sound and the
        // flight again.
        if (isTaken)
            return;
        isTaken = true;
        AudioControl.I.PlayAudio(AudioDefine.rewardsmall);
        flight!.UpdateStartState(Get("getStrickerBtn").Transform.Position, Done.Stickers);
        flight.StartFlyCoin();
    }
}
