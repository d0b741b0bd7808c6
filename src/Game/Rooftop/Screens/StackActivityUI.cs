using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The screen of the rooftop game. Its scene replaces the shop until the player leaves.</summary>
public sealed class StackActivityUI : BaseUI, ITipPlace
{
    GameObject? scene;

    public StackActivityUI()
    {
        UINode = EUINode.UIMain;
        OpenSound = 0;
        CloseSound = 0;
    }

    /// <summary>The scene; null until it is loaded.</summary>
    public StackNodeManager? Roof { get; private set; }

    // The counter in front of the guests.
    public Vector2? TipPosition => Roof?.CustomerSpawnTrans.LocalToScreen(default);

    static StackActivityControl Game => StackActivityControl.I;

    // Puts raised cards down first.
    public override bool GoBack()
    {
        if (Roof?.Hand.PutDown() != true)
            OpenSettings();
        return true;
    }

    /// <summary>Opens the settings, where the player can leave. Does nothing while cards are moving.</summary>
    public void OpenSettings()
    {
        if (Roof is { IsQuiet: true })
            Screens.Show<NewSettingUI>();
    }

    protected override void Awake()
    {
        MainLevelPlayUIMono.I?.GameObject.SetActive(false);
        scene = BundleStore.Content.Load<Template>(AssetPath.Template("scenes/stackactivity")).Instantiate();
        Roof = scene.GetComponent<StackNodeManager>()!;
        scene.GetComponent<StackHud>()!.Bind(Roof);
    }

    // Called when a game starts or continues.
    public override void Refresh()
    {
        if (Game.GuestAt(0) == null)
            return;
        Roof!.Build();
        // An open tutorial belongs to the previous game.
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
