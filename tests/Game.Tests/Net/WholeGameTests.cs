using Zoqa.Engine;
using Zoqa.Letters;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Net;

/// <summary>The real game with a server, on two computers.</summary>
public sealed class WholeGameTests : GameRun
{
    readonly TestServer server = new();
    readonly string home, work;

    public WholeGameTests()
    {
        (home, work) = (Platform.UserFolder, Directory.CreateTempSubdirectory("zoqa").FullName);
        foreach (var folder in (string[])[home, work])
            File.WriteAllText(Path.Combine(folder, "services.json"), $$"""{"host": "{{server.Host}}", "account": "the same player"}""");
        server.SendLetter("the same player_shop", 1_000_000, "News");
    }

    public override void Dispose()
    {
        Close();
        Platform.UserFolder = home;
        Directory.Delete(work, true);
        File.Delete(Path.Combine(home, "services.json"));
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void The_shop_moves_with_its_player_and_so_do_his_letters()
    {
        Begin(home);
        ItemhControl.I.AddItem(ItemHConst.ItemId_Gold, 77);
        CharacterInfoControl.I.UpGrade(1000);
        Frame();
        var (coins, grade, cards) = (Coins, CharacterInfoControl.I.ChaGrade, Cards);
        var letter = EmailControl.I.Letters.Find(static letter => letter.title == "News")!;
        EmailControl.I.SetEmailReadState(letter);
        WaitFor(() => server.Asked.Contains("/mini-mail/mail/state"));
        Close();

        Begin(work);
        Assert.Equal((coins, grade), (Coins, CharacterInfoControl.I.ChaGrade));
        Assert.Equal(cards, Cards);
        Assert.Equal(1, EmailControl.I.Letters.Find(static letter => letter.title == "News")!.state);
        Assert.Empty(Errors);
    }

    static long Coins => ItemhControl.I.GetItemCount(ItemHConst.ItemId_Gold);

    static List<int> Cards => [.. BoxControl.I.boxInfos.SelectMany(static box => box.CardIDs)];

    void Begin(string folder)
    {
        Platform.UserFolder = folder;
        Open();
        WaitFor(static () => GameStartEntry.IsComplete && LoginControl.I.isLoginSuc && EmailControl.I.Letters.Exists(static letter => letter.title == "News"));
    }

    /// <summary>The server takes its time, however fast the frames are.</summary>
    void WaitFor(Func<bool> until)
    {
        for (var end = DateTime.UtcNow.AddSeconds(30); !until(); Frame())
        {
            Assert.True(DateTime.UtcNow < end, "it never came");
            if (HttpManager.IsAsking)
                Thread.Sleep(1);
        }
    }
}
