namespace GameFrame;

/// <summary>Which servers answer: the real ones, those for trying things out, or those on which a release is tried.</summary>
public enum DType { RD = 1, TD, RTD }

/// <summary>The hosts of all services, as services.json names them. Its short form is one "host" for all.</summary>
public sealed class GameDomainInfo
{
    /// <summary>The service of logins and records, and all that have no host of their own.</summary>
    public const string DefaultBiz = "default";

    public string host = "", log = "";
    public Publish publish = new();
    public List<Game> game = [];
    public Dictionary<string, SdkDomain> sdk = [];
    public Dictionary<string, CDNDomain> cdn = [];
    public List<DomainConfig> test = [];

    /// <summary>The host of one of a game's services, with a port if it is not the usual one; empty when it has none of its own.</summary>
    public string GetGameDomain(string gameKey, string business, DType type)
    {
        if (type != DType.RD)
            return test.FindLast(row => row.GN == gameKey && row.BN == business) is not { } row ? "" : type switch { DType.TD => row.TD, DType.RTD => row.RD, _ => "" };
        var place = game.Where(game => game.game_key == gameKey).SelectMany(static game => game.domains).FirstOrDefault(place => place.biz == business);
        return place == null ? business switch { DefaultBiz => host, nameof(log) => log, _ => "" }
            : place.port > 0 ? $"{place.domain}:{place.port}" : place.domain;
    }

    /// <summary>Who answers for the game, and the host of his privacy pages.</summary>
    public sealed class Publish
    {
        public string keyword = "", name = "", domain = "";
    }

    public sealed class Game
    {
        public string game_key = "";
        public List<Domains> domains = [];
    }

    /// <summary>The host of one business: "default", or the first word of a service's paths, such as "mini-mail".</summary>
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

    /// <summary>Who hands out large files.</summary>
    public sealed class CDNDomain
    {
        public string domain = "";
    }

    /// <summary>Hosts for tests of a game (GN) and one of its businesses (BN).</summary>
    public sealed class DomainConfig
    {
        public string GN = "", BN = DefaultBiz, TD = "", RD = "";
    }
}
