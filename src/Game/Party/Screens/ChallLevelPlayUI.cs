using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The display of the party. The great cup, its menu and the bin are drawn in the scene; here they are touched.</summary>
public sealed class ChallLevelPlayUI : LevelDisplay
{
    /// <summary>The cup is admired before anything covers it.</summary>
    const float PauseForJoy = 0.9f;

    /// <summary>Places on the menu.</summary>
    readonly HashSet<int> poured = [], ticked = [];
    ChallLevelPlayUIMono stage = null!;
    GameObject binTip = null!;
    int[] menu = [];
    int falling, sent;

    /// <summary>The great cup simmers until the player goes.</summary>
    int simmering;

    public Button CupButton => Get<Button>("objMilkCup");

    public Transform Cup => stage.cup;

    public Transform Bin => stage.gartbage.Transform;

    /// <summary>The menu.</summary>
    public override Vector2? PlaceForWords => stage.Exists() ? stage.objMilkFun.Transform.LocalToScreen(default) : null;

    static PartyLevel Party => WeekLimitChallControl.I.Level;

    public override void Refresh()
    {
        if (GameControl.I is { } board)
        {
            (board.putCard, board.trash, board.coinP) = (Get("foodTransportBtn").Transform, Bin, Cup);
            board.Places[PartyLevel.Cup] = stage.mouth;
        }
        MainLevelPlayUIMono.I?.ShowShop(false);
        base.Refresh();
        ShowDrink(turns: false);
    }

    public override void Updata()
    {
        // The stage goes at once, the screen a little later.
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
        AudioControl.I.PlayAudio(AudioDefine.bubbling, out simmering);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        GameControl.I?.Arrived -= OnArrived;
        AudioControl.I.StopAudio(simmering);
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

    /// <summary>The cup feels every card, and fills with them.</summary>
    void Pour(int onTheWay)
    {
        if (onTheWay == falling)
            return;
        // More may follow while the others still fall.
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

    void OnArrived((int Place, int Card) what)
    {
        if (what.Place != PartyLevel.Cup)
            return;
        AudioControl.I.PlayAudio(AudioDefine.ingredient);
        Tick();
        if (Party.Finished is not { } done)
            return;
        ShowProgress();
        Tween.Call(PauseForJoy, () => MainLevelPlayUICtrl.I.popUITool.AddStartUIPopType(MainFunUIPopType.WeekChallGameSettleUI, done)).OwnedBy(this);
    }

    void ShowDrink(bool turns)
    {
        menu = Level == Party ? Party.Drink.formulationIDs : [];
        poured.Clear();
        ticked.Clear();
        (falling, sent) = (0, 0);
        stage.ShowMenu(menu, turns);
        AddLayers();
        Tick();
        stage.Fill(menu.Length == 0 ? 0 : ticked.Count / (float)menu.Length, atOnce: !turns);
        ShowProgress();
    }

    void ShowProgress() => Get<Text>("texPro").SetLang("weekChallStart_ProT", $"<#EA8A2D>{Party.Made}/{WeekLimitChallControl.I.LevelNum}</color>");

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
