namespace Zoqa.Common;

/// <summary>Short names for what most features use. All files in <c>src/Game</c> import them.</summary>
public static class Shortcuts
{
    public static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    public static ConfigMgr Tables => ConfigMgr.Instance;

    public static SettingConfig Settings => Tables.settingConfig;

    public static StartUICtrl Home => StartUICtrl.I;
}
