using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Asks players who have passed all cities whether they want to continue.</summary>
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
