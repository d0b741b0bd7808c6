/*
 * Checks where game data is stored for each user and how paths are shortened for display. The user
 * folder is a static setting, so it points to a temporary folder during a test and is restored
 * afterwards.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class GamePathTests : IDisposable
{
    readonly string before = Platform.UserFolder, folder = Directory.CreateTempSubdirectory("zoqa").FullName;

    public GamePathTests() => Platform.UserFolder = folder;

    public void Dispose()
    {
        Directory.Delete(folder, true);
        Platform.UserFolder = before;
        GamePath.ReshMineGameDataPath("");
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("1234", "1234/")]
    [InlineData("../../other", "%2E%2E%2F%2E%2E%2Fother/")]
    public void Every_user_has_a_folder_inside_the_games_folder(string user, string folder)
    {
        GamePath.ReshMineGameDataPath(user);
        GamePath.FindMineGamePath();

        Assert.Equal($"{GamePath.RootPath}{AppSetting.MineGameName}/{folder}", GamePath.MineGameDataPath);
        Assert.True(Directory.Exists(GamePath.MineGameDataPath));
    }

    [Fact]
    public void Hide_removes_the_players_name_from_paths()
    {
        Platform.UserFolder = @"C:\Users\Anna\Zoqa";
        Assert.Equal(
            @"~/LocalFile/a.txt is no copy of ~\log.txt",
            GamePath.Hide($@"{GamePath.RootPath}a.txt is no copy of {Platform.UserFolder}\log.txt"));
    }
}
