namespace GameFrame;

/// <summary>Which servers the game uses: those for players (RD), for tests (TD), or for tests of a release (RTD).</summary>
public enum DType { RD = 1, TD, RTD }

/// <summary>
/// Hosts of all services, as given in services.json. In its short form, the file has a single "host" for all of them.
/// </summary>
public sealed class GameDomainInfo
{
    /// <summary>
    /// Key of the service for logins and records. Its host is also used for all services without one.
    /// </summary>
    public const string DefaultBiz = "default";

    public string host = "", log = "";
    public Publish publish = new();
    public List<Game> game = [];
    public Dictionary<string, SdkDomain> sdk = [];
    public Dictionary<string, CDNDomain> cdn = [];
    public List<DomainConfig> test = [];

    /// <summary>
    /// Host of a service, with the port if it is not the default one; empty if the service has none.
    /// </summary>
    public string GetGameDomain(string gameKey, string business, DType type)
    {
        if (type != DType.RD)
            return GetTestDomain(gameKey, business, type);
        var service = game.Where(game => game.game_key == gameKey)
            .SelectMany(static game => game.domains).FirstOrDefault(service => service.biz == business);
        if (service == null)
            return business switch { DefaultBiz => host, nameof(log) => log, _ => "" };
        return service.port > 0 ? $"{service.domain}:{service.port}" : service.domain;
    }

    string GetTestDomain(string gameKey, string business, DType type)
    {
        var hosts = test.FindLast(row => row.GN == gameKey && row.BN == business);
        return type switch { DType.TD => hosts?.TD, DType.RTD => hosts?.RD, _ => null } ?? "";
    }

    /// <summary>The publisher of the game, and the host of its privacy pages.</summary>
    public sealed class Publish
    {
        public string keyword = "", name = "", domain = "";
    }

    public sealed class Game
    {
        public string game_key = "";
        public List<Domains> domains = [];
    }

    /// <summary>Host of one service. The service is "default" or the first word of its paths, such as "mini-mail".</summary>
    public sealed class Domains
    {
        public string biz = "", domain = "";
        public int port;
    }

    /// <summary>A service that several games share, such as "wordcheck".</summary>
    public sealed class SdkDomain
    {
        public string domain = "";
    }

    /// <summary>Host for large files.</summary>
    public sealed class CDNDomain
    {
        public string domain = "";
    }

    /// <summary>Hosts for tests (TD) and for tests of a release (RD), of a game (GN) and one of its services (BN).</summary>
    public sealed class DomainConfig
    {
        public string GN = "", BN = DefaultBiz, TD = "", RD = "";
    }
}
