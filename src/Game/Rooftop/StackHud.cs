using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;

namespace Zoqa.Rooftop;

/// <summary>What stands around the columns of the roof: the waiting cards, the props, and how tall the tallest tower was.</summary>
public sealed class StackHud : Component
{
    public Button dealBtn { get; set; } = null!;

    /// <summary>The deal button with cards, and while new ones are awaited.</summary>
    public GameObject lightNode { get; set; } = null!;

    /// <inheritdoc cref="lightNode"/>
    public GameObject grayNode { get; set; } = null!;

    public TextRenderer leftCardCountText { get; set; } = null!;

    public TextRenderer supplyTimeText { get; set; } = null!;

    public TextRenderer recordText { get; set; } = null!;

    public Button settingBtn { get; set; } = null!;

    /// <summary>Eats only what a stuck board has too many of.</summary>
    public Button can { get; set; } = null!;

    /// <summary>New players begin with it.</summary>
    public Button startBtn { get; set; } = null!;

    public StackProp magnetState { get; set; } = null!;

    public StackProp arrangeState { get; set; } = null!;

    /// <summary>The front of the stall: its awning, its counter and its shelf.</summary>
    public SpriteRenderer topIcon { get; set; } = null!;

    /// <inheritdoc cref="topIcon"/>
    public SpriteRenderer deskIcon { get; set; } = null!;

    /// <inheritdoc cref="topIcon"/>
    public SpriteRenderer shelf { get; set; } = null!;

    /// <summary>What drifts by before the city.</summary>
    public ParticleSystem drift { get; set; } = null!;

    static StackActivityControl Game => StackActivityControl.I;

    public void Bind(StackNodeManager roof)
    {
        roof.Changed += Refresh;
        WearFront();
        magnetState.Bind(roof, roof.ExecuteMagnetEffect, LangKeyConst.StackMagnetLack);
        arrangeState.Bind(roof, roof.ExecuteArrangeEffect, LangKeyConst.StackArrangeLack);
        settingBtn.AddClick(static () => GameFrameEntry.GetModule<UIModule>().GetUI<StackActivityUI>()?.OpenSettings());
        can.AddClick(static () => MainLevelPlayUICtrl.I.ShowTip("StackActivityUI_Can"));
        startBtn.AddClick(() => startBtn.GameObject.SetActive(false));
        startBtn.GameObject.SetActive(!Game.IsCompletedGuide);
        dealBtn.AddClick(() =>
        {
            if (!roof.IsFree)
                return;
            if (Game.Level.Supply.WaitCardNum > 0)
                roof.DealItems();
            else
                GameFrameEntry.GetModule<UIModule>().Show<foodRemindUI>();
        });
    }

    protected override void OnEnable() => MsgDispatcher.AddEventListener(GlobalEventType.FreshTimerText, ShowSupply);

    protected override void OnDisable() => MsgDispatcher.RemoveEventListener(GlobalEventType.FreshTimerText, ShowSupply);

    /// <summary>The one that the player has chosen for his shop.</summary>
    void WearFront()
    {
        var front = CustomizationControl.I;
        topIcon.OverrideSprite = front.GetSprite(TopicPart.Awning);
        deskIcon.OverrideSprite = front.GetSprite(TopicPart.Counter);
        shelf.OverrideSprite = front.GetSprite(TopicPart.Shelf);
        drift.Effect = front.Drift;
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
