using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The way to what is on.</summary>
public sealed class ActivityUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("close");
        Get<Button>("testBtn").AddClick(() =>
        {
            CloseSelf();
            GameFrameEntry.GetModule<UIModule>().Show<TabStoreUI>();
        });
        Get<Text>("testDes").SetLang("ActivityUI_always");
    }
}
