namespace Zoqa.Items;

// Packages that stay closed until the player has seen them.
public sealed partial class ItemhControl
{
    readonly GiftQueue closedPackages = new();

    /// <summary>Opens all packages of a kind that the player has, and shows the contents.</summary>
    /// <returns>The contents; empty if the item is not such a package.</returns>
    public List<RewardData> Open(int id)
    {
        if (PackageOf(id, PackageItem.OpenManual) is not { } package || GetItemCount(id) is not (> 0 and var count))
            return [];
        var content = Unpack(package, count);
        Change([new(id, -count), .. content]);
        ReportOpened(new(id, count), package);
        DisplayGetItem(content);
        return content;
    }

    /// <summary>Draws contents for some packages, without opening them. Every call draws different ones.</summary>
    public static List<RewardData> PeekInto(int id, int count) =>
        (PackageOf(id, PackageItem.OpenManual) ?? PackageOf(id, PackageItem.OpenAuto)) is { } package ? Unpack(package, count) : [];

    /// <summary>Shows the packages that were still closed when the game last ended.</summary>
    void FindPackages(object[] args)
    {
        var packages = manager.data.itemUserDatas.Where(static item => item.itemCount > 0 && PackageOf(item.itemId, PackageItem.OpenManual) != null);
        closedPackages.ShowLater(packages.Select(static item => new RewardData(item.itemId, item.itemCount)));
    }

    void OnSecond(object[] args) => closedPackages.Show();
}
