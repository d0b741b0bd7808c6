/*
 * Checks how the game finds its servers and how it treats their answers. The first two tests write
 * files into a new user folder and let OfflineServices read them, so the files must exist before
 * the object is used. The other two run a machine against a test server and look at the returned
 * code and at the host that received a request.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Net;

public sealed class HostTests : ServerTest
{
    /// <summary>
    /// Holds traps for the search: an entry with another key, two entries with the right key whose
    /// services must both be found, and two test entries of which the later one counts. Type 2
    /// selects TD, type 3 selects RD, and type 4 finds no host. A port is appended to the domain
    /// only where one is given.
    /// </summary>
    const string All = """
        {
          "game": [
            {"game_key": "another", "domains": [{"biz": "default", "domain": "wrong.org"}]},
            {"game_key": "zoqa-u-na-gp", "domains": [{"biz": "mini-mail", "domain": "mail.org", "port": 443}]},
            {"game_key": "zoqa-u-na-gp", "domains": [{"biz": "default", "domain": "play.org"}]}
          ],
          "cdn": {"new": {"domain": "files.org"}},
          "test": [{"GN": "zoqa-u-na-gp", "TD": "old.test", "RD": "old.test"}, {"GN": "zoqa-u-na-gp", "TD": "try.test", "RD": "release.test"}]
        }
        """;

    [Theory]
    [InlineData("""{"host": "home.org", "log": "log.org"}""", "", "home.org", "", "log.org", "")]
    [InlineData(All, "", "play.org", "mail.org:443", "", "files.org")]
    [InlineData(All, "2", "try.test", "", "", "files.org")]
    [InlineData(All, "3", "release.test", "", "", "files.org")]
    [InlineData(All, "4", "", "", "", "files.org")]
    [InlineData("""{"cdn": {"new": {"domain": "files.org"}}}""", "", "", "", "", "files.org")]
    [InlineData("{}", "2", "", "", "", "")]
    public void Hosts_are_read_from_the_services_file(string services, string type, string host, string mail, string log, string files)
    {
        Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
        File.WriteAllText(Path.Combine(Platform.UserFolder, "services.json"), services);
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), $$"""{"NetDType": "{{type}}"}""");
        SdkBridge.Services = new OfflineServices();

        Assert.Equal([host, mail, log], [HostOf("default"), HostOf("mini-mail"), HostOf("log")]);
        Assert.Equal(files, SDKToolManager.GetGameCDNDomainStatic());
        Assert.Equal(host != "", HttpManager.Init());
        // Files come from their own host if there is one, otherwise from the game's host, as in
        // the first row, where home.org serves both. Without either, there is no client for files.
        Assert.Equal(files != "" ? files : host != "" ? host : null, HttpManager.Files?.Host);
        Directory.Delete(Platform.UserFolder, true);

        static string HostOf(string service) => SDKToolManager.GetGameBizDomainStatic(HttpManager.Game, service);
    }

    /// <summary>If the account stayed, the next player would be signed in to it and open a new shop there.</summary>
    [Fact]
    public void Deleting_the_player_signs_them_out()
    {
        Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
        File.WriteAllText(Path.Combine(Platform.UserFolder, "services.json"), """{"host": "home.org", "account": "the words of Ann"}""");
        new OfflineServices().forgetPlayer();

        // A second object reads the same folder again, which shows that the account is gone from
        // the disk and not just from memory.
        var next = new OfflineServices();
        Assert.Equal((true, ""), (next.showLogin(), next.getAccount()));
        Directory.Delete(Platform.UserFolder, true);
    }

    [Fact]
    public void Refused_request_returns_the_code_of_the_server()
    {
        // The nulls must not hide the refusal behind an error in reading the data.
        Server.Files["/mini-data/refused"] = """{"code": 7, "msg": "no", "data": {"uid": null, "token": null}}"""u8.ToArray();
        using var machine = new Machine(Server);
        machine.Open();
        Assert.Equal(7, machine.Wait(HttpManager.Send<ResponseLoginInfo>("/mini-data/refused", new { })).Code);
    }

    [Fact]
    public void Service_can_have_its_own_host()
    {
        using var post = new TestServer();
        using var machine = new Machine(Server) { MailHost = post.Host };
        machine.Open();
        Assert.True(machine.Wait(HttpManager.Send<object>("/mini-mail/mail/query-count", new { }, ("uid-for-mail", "me"))).IsOk);
        // The list holds nothing else, so the login before it went to the main server.
        Assert.Equal(["/mini-mail/mail/query-count"], post.Requests);
    }
}
