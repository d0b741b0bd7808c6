/*
 * Plays the game twice on the same user folder: the first run refuses to share, and the second
 * shares after parameters.json names a homepage.
 */
using Zoqa.Engine;
using Zoqa.MainMenu;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Sdk;

public sealed class AppUserTests : GameRun
{
    [Fact]
    public void Shared_link_leads_to_the_homepage()
    {
        var link = new DynamicLinksData("Zoqa", "Come in!", "from=tea");
        Open();
        Enter();
        Assert.False(AppUserManager.ShareLink(link));
        Assert.False(AppUserManager.ShowAchievements());
        Close();

        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), """{"homepage": "https://example.org"}""");
        Open();
        Enter();
        Assert.True(AppUserManager.ShareLink(link));
        Assert.Equal("Zoqa\nCome in!\nhttps://example.org?from=tea", Platform.ClipboardText);
        // Achievements open only after the level has been left.
        LevelModelChangeCtrl.I.Current.Leave();
        RunUntil(static () => StartUICtrl.I.CheckComPop);
        Assert.True(AppUserManager.ShowAchievements());
        RunUntil(static () => GameFrameEntry.GetModule<UIModule>().GetUI<AchieveUI>() is { isInstance: true });
        Assert.Empty(Errors);
    }
}
