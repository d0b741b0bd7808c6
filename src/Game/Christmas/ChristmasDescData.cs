namespace Zoqa.Christmas;

/// <summary>The places for decorations on the tree, from back to front.</summary>
public enum TreePlace { Garlands, Lights, Branches, Ground }

/// <summary>A kind of decoration for the tree, from its row in the table of items.</summary>
public sealed class ChristmasDescData(GameItemConfig item)
{
    public int Id => item.id;

    /// <summary>The position of this kind in the box of decorations.</summary>
    public int Rank { get; } = item.useParam1.ToInt();

    /// <summary>The points for each decoration of this kind on the tree.</summary>
    public int Points { get; } = item.useParam2.ToInt();

    /// <summary>The weight when a decoration is drawn at random.</summary>
    public int Weight { get; } = item.useParam3.ToInt();

    /// <summary>The maximum number of decorations of this kind on the tree.</summary>
    public int Limit => item.activeParam;

    public TreePlace Place => item.id switch
    {
        7001 => TreePlace.Garlands,
        7006 => TreePlace.Lights,
        7005 => TreePlace.Ground,
        _ => TreePlace.Branches,
    };

    /// <summary>
    /// The animation of the n-th decoration of this kind, either on its way to the tree or when it hangs there.
    /// </summary>
    public string Clip(int number, bool isHanging) => $"{item.detail.key}{(Limit > 1 ? $"{number:00}" : "")}_{(isHanging ? "idle" : "start")}";
}
