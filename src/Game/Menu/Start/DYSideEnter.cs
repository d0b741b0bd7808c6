using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// The button that opens <see cref="DYSlideUI"/>. It appears from the player's second day on, as long as the desktop has no
/// shortcut.
/// </summary>
public sealed class DYSideEnter : Component
{
    public Button btn_enter { get; set; } = null!;

    protected override void Awake() => btn_enter.AddClick(static () => Home.RunIfReady(static () => Screens.Show<DYSlideUI>()));

    protected override void OnEnable() => Refresh();

    public void Refresh() => btn_enter.GameObject.SetActive(SignInActivityControl.I.SignInDayNum > 1 && DesktopShortcut.IsMissing);
}
