using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace Zoqa.MainMenu;

/// <summary>The roof takes the place of the shop in the scene, until the player leaves it.</summary>
public sealed class StackActivityUI : BaseUI
{
    GameObject? scene;

    public StackActivityUI() => (UINode, OpenSound, CloseSound) = (EUINode.UIMain, 0, 0);

    /// <summary>The roof; null before it is there.</summary>
    public StackNodeManager? Roof { get; private set; }

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static StackActivityControl Game => StackActivityControl.I;

    /// <summary>To the settings, and from there home, but not while cards are on their way.</summary>
    public override bool GoBack()
    {
        if (Roof is { IsQuiet: true })
            Screens.Show<NewSettingUI>();
        return true;
    }

    protected override void Awake()
    {
        MainLevelPlayUIMono.I?.GameObject.SetActive(false);
        scene = BundleStore.Content.Load<Template>(AssetPath.Template("scenes/stackactivity")).Instantiate();
        Roof = scene.GetComponent<StackNodeManager>()!;
        scene.GetComponent<StackHud>()!.Bind(Roof);
    }

    /// <summary>A game begins, or goes on.</summary>
    public override void Refresh()
    {
        if (Game.GuestAt(0) == null)
            return;
        Roof!.Build();
        // It leads through the game that was there before.
        Screens.Close<StackGuideUI>();
        if (!Game.IsCompletedGuide)
            Screens.Show<StackGuideUI>();
        else if (Game.Level.DealsFirst)
            Roof.DealItems();
        Game.Level.DealsFirst = false;
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (scene == null)
            return;
        scene.Destroy();
        MainLevelPlayUIMono.I?.GameObject.SetActive(true);
        Screens.Close<StackGuideUI>();
        MainLevelPlayUICtrl.I.OnDisplayClosed();
    }
}
