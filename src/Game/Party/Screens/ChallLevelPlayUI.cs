using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The display of the party's level. The scene draws the cup, the menu and the bin, and this screen handles the taps on them.
/// </summary>
public sealed class ChallLevelPlayUI : LevelDisplay
{
    /// <summary>Seconds between a completed drink and its pop-up.</summary>
    const float PauseBeforePopUp = 0.9f;

    /// <summary>
    /// Positions on the menu of the ingredients that are being poured in, and of those whose cards have all reached the cup.
    /// </summary>
    readonly HashSet<int> poured = [], ticked = [];
    ChallLevelPlayUIMono stage = null!;
    GameObject binTip = null!;
    int[] menu = [];

    /// <summary>Number of cards that are falling into the cup.</summary>
    int falling;

    /// <summary>Number of cards that were sent into the cup since none were falling.</summary>
    int sent;

    /// <summary>The bubbling sound of the cup, which plays until the level closes.</summary>
    int bubblingSound;

    public Button CupButton => Get<Button>("objMilkCup");

    public Transform Cup => stage.cup;

    public Transform Bin => stage.gartbage.Transform;

    // Tips appear over the menu.
    public override Vector2? TipPosition => stage.Exists() ? stage.objMilkFun.Transform.LocalToScreen(default) : null;

    static PartyLevel Party => WeekLimitChallControl.I.Level;

    public override void Refresh()
    {
        if (GameControl.I is { } board)
        {
            board.putCard = Get("foodTransportBtn").Transform;
            board.trash = Bin;
            board.coinP = Cup;
            board.Places[PartyLevel.Cup] = stage.mouth;
        }
        MainLevelPlayUIMono.I?.ShowShop(false);
        base.Refresh();
        ShowDrink(turns: false);
    }

    public override void Updata()
    {
        // The scene is destroyed immediately, but the screen a little later.
        if (!stage.Exists())
            return;
        base.Updata();
        if (GameControl.I is not { } board || Level != Party)
            return;
        binTip.SetActive(board.NeedsTrash);
        stage.Highlight(board.FlyingTo(PartyLevel.Cup) > 0 || board.Accepts(PartyLevel.Cup));
        Pour(board.FlyingTo(PartyLevel.Cup));
    }

    protected override (Animation Bin, GameObject Glow) FindBin()
    {
        stage = BundleStore.Content.Load<Template>(AssetPath.Template("Prefabs/" + nameof(ChallLevelPlayUIMono)))
            .Instantiate(MainLevelPlayUIMono.I?.Transform).GetComponent<ChallLevelPlayUIMono>()!;
        return (stage.gartbage, stage.objGarbageEff);
    }

    protected override void Awake()
    {
        base.Awake();
        binTip = Get("imgGarbageTip");
        Get<Button>("objMilkCup").AddClick(ClickCup);
        Listen(GlobalEventType.RefreshWeekChallLevelComPro, _ => ShowDrink(turns: true));
        GameControl.I?.Arrived += OnArrived;
        AudioControl.I.PlayAudio(AudioDefine.bubbling, out bubblingSound);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        GameControl.I?.Arrived -= OnArrived;
        AudioControl.I.StopAudio(bubblingSound);
        MainLevelPlayUIMono.I?.ShowShop(true);
        stage?.GameObject.Destroy();
    }

    void ClickCup()
    {
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return;
        var raised = board.curSelectBoxIndex;
        var isWanted = raised < 0 || Party.IsNeeded(board.Boxes[raised].boxInfo.TopCard);
        if (!board.ClickPlace(PartyLevel.Cup))
            ILevelScreen.Current.ShowTip(isWanted ? "weekChall_Tip" : "weekChall_TipOther");
    }

    /// <summary>Fills the cup a little for each card that has reached it.</summary>
    void Pour(int onTheWay)
    {
        if (onTheWay == falling)
            return;
        // More cards can follow while the first ones are still falling.
        if (onTheWay > falling)
        {
            sent = falling == 0 ? onTheWay : sent + onTheWay - falling;
            AddLayers();
        }
        else
        {
            stage.Splash();
            stage.Fill((poured.Count - (poured.Count - ticked.Count) * onTheWay / (float)sent) / menu.Length);
        }
        falling = onTheWay;
    }

    void OnArrived((int Place, int Card) arrival)
    {
        if (arrival.Place != PartyLevel.Cup)
            return;
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        Tick();
        if (Party.Finished is not { } done)
            return;
        ShowProgress();
        Tween.Call(PauseBeforePopUp, () => MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.WeekChallGameSettleUI, done))
            .OwnedBy(this);
    }

    void ShowDrink(bool turns)
    {
        menu = Level == Party ? Party.Drink.formulationIDs : [];
        poured.Clear();
        ticked.Clear();
        falling = 0;
        sent = 0;
        stage.ShowMenu(menu, turns);
        AddLayers();
        Tick();
        stage.Fill(menu.Length == 0 ? 0 : ticked.Count / (float)menu.Length, isAnimated: turns);
        ShowProgress();
    }

    void ShowProgress() =>
        Get<Text>("texPro").SetLang("weekChallStart_ProT", $"<#EA8A2D>{Party.CompletedDrinks}/{WeekLimitChallControl.I.LevelNum}</color>");

    void AddLayers()
    {
        foreach (var card in Party.Poured)
            if (menu.IndexOf(card) is >= 0 and var place && poured.Add(place))
                stage.AddLayer(place);
    }

    void Tick()
    {
        for (var i = 0; i < menu.Length; i++)
            if (Party.Poured.Contains(menu[i]) && ticked.Add(i))
                stage.Tick(i);
    }
}
