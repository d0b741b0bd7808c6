using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Core;

public sealed class GamePathTests : IDisposable
{
    readonly string before = Platform.UserFolder;

    public GamePathTests() => Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;

    public void Dispose()
    {
        Directory.Delete(Platform.UserFolder, true);
        Platform.UserFolder = before;
        GamePath.ReshMineGameDataPath("");
    }

    [Theory]
    [InlineData("", "")]
    [InlineData("1234", "1234/")]
    [InlineData("../../other", "%2E%2E%2F%2E%2E%2Fother/")]
    public void Every_user_has_a_folder_inside_the_game_s(string user, string folder)
    {
        GamePath.ReshMineGameDataPath(user);
        GamePath.FindMineGamePath();

        Assert.Equal($"{GamePath.RootPath}{AppSetting.MineGameName}/{folder}", GamePath.MineGameDataPath);
        Assert.True(Directory.Exists(GamePath.MineGameDataPath));
    }
}
