/*
 * Prepares configuration, saved data and controls when the level scene runs without the usual
 * start-up, then drives the controls every frame. Awake does the preparation, Start enters the
 * level and then deals the first cards, and Update passes scaled and unscaled frame time to the
 * same controls.
 */
using Zoqa.Engine;
using Zoqa.Engine.Assets;

namespace Zoqa.Level;

/// <summary>Lets the level scene be played by itself: does what the start-up does when the game begins as usual.</summary>
public sealed class SoloLevel : Component
{
    /// <summary>
    /// OnInit and Updata both run through the controls in this order.
    /// </summary>
    static readonly IControl[] controls =
        [ItemhControl.I, CharacterInfoControl.I, BoxControl.I, LevelControl.I, LevelModelChangeCtrl.I, DynamicDiffControl.I, PropControl.I, DeleteCarControl.I];

    protected override void Awake()
    {
        // If EnterGame is already true, Awake returns here, so nothing is initialised a second
        // time.
        Enabled = !GameStartEntry.EnterGame;
        if (!Enabled)
            return;
        AppSetting.MineGameName = ModelRegister.Game;
        UserDataPrefs.OnInit();
        var config = BundleStore.Content.Open("data/config.bundle")!;
        ConfigRead.Source = config.Load<TextAsset>;
        ConfigMgr.Instance.Initialize();
        ConfigMgr.Instance.Process = ConfigMgr.Instance.dicProcessDy[1];
        ConfigMgr.Instance.DealZoqaConfigControl_Online(static () => { });
        DataManagerPool.Instance.OnInit();
        // Every control is initialised before the first DataCheck, so a check never meets one that
        // has not had its OnInit.
        foreach (var control in controls)
            control.OnInit();
        CharacterInfoControl.I.DataCheck();
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
        BoxControl.I.DataCheck();
        LevelControl.I.DataCheck();
    }

    protected override void Start()
    {
        LevelModelChangeCtrl.I.EnterLevel();
        GameControl.I!.DealFirstCards();
    }

    protected override void Update()
    {
        foreach (var control in controls)
            control.Updata(Time.DeltaTime, Time.UnscaledDeltaTime);
    }
}
