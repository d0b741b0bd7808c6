namespace Zoqa.Christmas;

/// <summary>Where decorations hang, from back to front.</summary>
public enum TreePlace { Garlands, Lights, Branches, Ground }

/// <summary>A kind of decoration for the tree, as the table of items describes it.</summary>
public sealed class ChristmasDescData(GameItemConfig item)
{
    public int Id => item.id;

    /// <summary>Its place in the box.</summary>
    public int Rank { get; } = item.useParam1.ToInt();

    /// <summary>Of each that hangs on the tree.</summary>
    public int Points { get; } = item.useParam2.ToInt();

    /// <summary>How easily it is found.</summary>
    public int Weight { get; } = item.useParam3.ToInt();

    /// <summary>So many fit on the tree.</summary>
    public int Limit => item.activeParam;

    public TreePlace Place => item.id switch
    {
        7001 => TreePlace.Garlands,
        7006 => TreePlace.Lights,
        7005 => TreePlace.Ground,
        _ => TreePlace.Branches,
    };

    /// <summary>How the n-th of them comes to the tree, or hangs there. There is one star.</summary>
    public string Clip(int number, bool isHanging) => $"{item.detail.key}{(Limit > 1 ? $"{number:00}" : "")}_{(isHanging ? "idle" : "start")}";
}
