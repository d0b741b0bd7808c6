using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace Zoqa.Rooftop;

/// <summary>The controls around the columns: the waiting cards, the props, and the height of the tallest tower.</summary>
public sealed class StackHud : Component
{
    public Button dealBtn { get; set; } = null!;

    /// <summary>The look of the deal button while there are cards to deal.</summary>
    public GameObject lightNode { get; set; } = null!;

    /// <summary>The look of the deal button while the player waits for new cards.</summary>
    public GameObject grayNode { get; set; } = null!;

    public TextRenderer leftCardCountText { get; set; } = null!;

    public TextRenderer supplyTimeText { get; set; } = null!;

    public TextRenderer recordText { get; set; } = null!;

    public Button settingBtn { get; set; } = null!;

    /// <summary>The bin, which only takes cards from a stuck board. Otherwise, a tap on it says what to do instead.</summary>
    public Button can { get; set; } = null!;

    /// <summary>The start button, which only the tutorial shows.</summary>
    public Button startBtn { get; set; } = null!;

    public StackProp magnetState { get; set; } = null!;

    public StackProp arrangeState { get; set; } = null!;

    /// <summary>The awning of the stall.</summary>
    public SpriteRenderer topIcon { get; set; } = null!;

    /// <summary>The counter of the stall.</summary>
    public SpriteRenderer deskIcon { get; set; } = null!;

    /// <summary>The shelf of the stall.</summary>
    public SpriteRenderer shelf { get; set; } = null!;

    /// <summary>The particles that drift by in front of the city.</summary>
    public ParticleSystem drift { get; set; } = null!;

    static StackActivityControl Game => StackActivityControl.I;

    public void Bind(StackNodeManager roof)
    {
        roof.Changed += Refresh;
        ShowChosenStyle();
        magnetState.Bind(roof, roof.ExecuteMagnetEffect, LangKeyConst.StackMagnetLack);
        arrangeState.Bind(roof, roof.ExecuteArrangeEffect, LangKeyConst.StackArrangeLack);
        settingBtn.AddClick(static () => Screens.GetUI<StackActivityUI>()?.OpenSettings());
        can.AddClick(() =>
        {
            if (Game.Board.IsStuck)
                roof.RequestCheck();
            else
                MainLevelPlayUICtrl.I.ShowTip(Game.Board.HasRoom ? "StackActivityUI_Can" : "StackActivityUI_Limited", StackBoard.Capacity);
        });
        startBtn.AddClick(() => startBtn.GameObject.SetActive(false));
        startBtn.GameObject.SetActive(!Game.IsCompletedGuide);
        dealBtn.AddClick(() =>
        {
            if (!roof.IsFree)
                return;
            if (Game.Level.Supply.WaitCardNum > 0)
                roof.DealItems();
            else
                Screens.Show<foodRemindUI>();
        });
    }

    protected override void OnEnable() => MsgDispatcher.AddEventListener(GlobalEventType.FreshTimerText, ShowSupply);

    protected override void OnDisable() => MsgDispatcher.RemoveEventListener(GlobalEventType.FreshTimerText, ShowSupply);

    /// <summary>Shows the style of the stall that the player has chosen for the shop.</summary>
    void ShowChosenStyle()
    {
        var front = CustomizationControl.I;
        topIcon.OverrideSprite = front.GetSprite(TopicPart.Awning);
        deskIcon.OverrideSprite = front.BareCounter;
        shelf.OverrideSprite = front.GetSprite(TopicPart.Shelf);
        drift.Effect = front.Particles;
    }

    void Refresh()
    {
        recordText.SetLang(LangKeyConst.StackProcess, Game.StackMaxValue);
        ShowSupply([]);
    }

    void ShowSupply(object[] args)
    {
        var supply = Game.Level.Supply;
        lightNode.SetActive(supply.WaitCardNum > 0);
        grayNode.SetActive(supply.WaitCardNum == 0);
        leftCardCountText.Value = supply.WaitCardNum.ToString();
        supplyTimeText.Value = Lang.Text(LangKeyConst.StackSupplyTime) + TimeUtil.GetMMSSBySeconds(supply.CurWaitCardTimeCount);
    }
}
