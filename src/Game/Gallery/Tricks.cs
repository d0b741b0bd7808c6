using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Demonstrates a switch for a lamp, a question to the player, and a transition to a black screen.</summary>
public sealed class Tricks : Component
{
    const float DarkSeconds = 0.5f;

    bool isLit;

    public SwfitNodeMono Switch { get; set; } = null!;

    /// <summary>Visible while the switch is on.</summary>
    public GameObject Light { get; set; } = null!;

    public Button Ask { get; set; } = null!;

    public Button Curtain { get; set; } = null!;

    protected override void Start()
    {
        ShopTables.Open();
        GameFrameEntry.Initialize(GameFrameEntry.GetModule<UIModule>());
        Switch.AddClick(() => SwitchLight(!isLit, animate: true));
        Ask.Clicked += () => ConfirmTips.ShowConfirm(
            "Shall I switch the light?", () => SwitchLight(!isLit, animate: true), "ConfirmUI_yes", "ConfirmUI_no");
        Curtain.Clicked += () => TransitionAnima.I.Hide(() => Tween.Call(DarkSeconds, () => TransitionAnima.I.Show()));
        SwitchLight(false, animate: false);
    }

    void SwitchLight(bool on, bool animate)
    {
        isLit = on;
        Light.SetActive(on);
        Switch.RefreshSwift(on, animate);
    }
}
