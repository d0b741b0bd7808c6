using Zoqa.Festivals;

namespace Zoqa.Items;

/// <summary>Packages that the player keeps closed until he has looked at them.</summary>
public sealed partial class ItemhControl
{
    readonly Presents forgotten = new();

    /// <summary>The player opens those of a kind that he has, and sees what was in them.</summary>
    /// <returns>The contents; nothing for what is no such package.</returns>
    public List<RewardData> Open(int id)
    {
        if (PackageOf(id, PackageItem.OpenManual) is not { } package || GetItemCount(id) is not (> 0 and var count))
            return [];
        var content = Unpack(package, count);
        Change([new(id, -count), .. content]);
        TellOpened(new(id, count), package);
        DisplayGetItem(content);
        return content;
    }

    /// <summary>What so many of a package hold, without opening them: the next look may find something else.</summary>
    public static List<RewardData> PeekInto(int id, int count) =>
        (PackageOf(id, PackageItem.OpenManual) ?? PackageOf(id, PackageItem.OpenAuto)) is { } package ? Unpack(package, count) : [];

    /// <summary>The game ended before he could: he finds them when he comes back.</summary>
    void FindPackages(object[] args) =>
        forgotten.ShowLater(manager.data.itemUserDatas.Where(static item => item.itemCount > 0 && PackageOf(item.itemId, PackageItem.OpenManual) != null)
            .Select(static item => new RewardData(item.itemId, item.itemCount)));

    void OnSecond(object[] args) => forgotten.Show();
}
