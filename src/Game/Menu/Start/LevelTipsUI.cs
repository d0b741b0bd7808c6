using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Every city has been served: asks whether the player wants to go on for the fun of it.</summary>
public sealed class LevelTipsUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("close", "img_mask");
        Get<Button>("goOn").AddClick(() =>
        {
            CloseSelf();
            GetArg<Action>()?.Invoke();
        });
    }
}
