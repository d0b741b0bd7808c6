using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Leads who comes back from the start screen to <see cref="DYSlideUI"/>, as long as that has something to offer.</summary>
public sealed class DYSideEnter : Component
{
    public Button btn_enter { get; set; } = null!;

    protected override void Awake() => btn_enter.AddClick(static () => StartUICtrl.I.Choose(static () => GameFrameEntry.GetModule<UIModule>().Show<DYSlideUI>()));

    protected override void OnEnable() => Refresh();

    public void Refresh() => btn_enter.GameObject.SetActive(SignInActivityControl.I.SignInDayNum > 1 && DesktopShortcut.IsMissing);
}
