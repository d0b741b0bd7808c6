/*
 * Chooses a table of positions for a world, takes as many from its front as the player has dancers
 * there, and deals them out at random. Show can run again for another world, because it first
 * disposes of the dancers it made before. Dispose clears the same list before the base class
 * disposes of the item.
 */
using System.Numerics;

namespace Zoqa.Party;

/// <summary>A world of the stage, with the player's dancers from there.</summary>
public sealed class RoleDanceStageItem : BaseItem
{
    /// <summary>Number of the disco, a world with its own positions for dancers.</summary>
    const int Disco = 5;

    /// <summary>The positions of the dancers with their rows, the best positions first.</summary>
    static readonly (Vector2 Place, int Row)[] disco =
    [
        (new(-209, -20), 2), (new(-49, -140), 3), (new(111, -20), 2), (new(271, -140), 3),
    ], few =
    [
        (new(0, -60), 2), (new(-182, -58), 2), (new(168, -58), 2), (new(-264, -180), 3), (new(-90, -180), 3), (new(84, -180), 3),
        (new(-364, -60), 2), (new(258, -180), 3), (new(336, -60), 2),
    ], many =
    [
        (new(0, -60), 2), (new(-182, -58), 2), (new(168, -58), 2), (new(-264, -180), 3), (new(-104, 40), 1), (new(70, 40), 1),
        (new(-90, -180), 3), (new(84, -180), 3), (new(-254, 40), 1), (new(278, 40), 1), (new(-364, -60), 2), (new(258, -180), 3),
        (new(336, -60), 2), (new(-210, -268), 4), (new(-18, -268), 4), (new(172, -268), 4),
        (new(-116, 130), 0), (new(126, 130), 0), (new(-350, 130), 0), (new(368, 130), 0), (new(366, -268), 4), (new(-400, -268), 4),
    ];

    readonly List<RoleItem> dancers = [];

    static Dictionary<int, BrandsConfig> Brands => Tables.dicBrands;

    /// <summary>Shows the player's dancers from a world, at random positions.</summary>
    public void Show(int world)
    {
        Clear();
        gameObject.GetComponent<StateComponent>()!.SetState(world.ToString());
        // An owned id without a row in the table gives null here, which equals no world, so it is
        // left out.
        int[] owned = [.. ItemhControl.I.GetBuyedPellet().Where(id => Brands.GetValueOrDefault(id)?.stageType == world)];
        Get("nobody").SetActive(owned.Length == 0);
        // Counts the world's brands in the table, not the owned ones, so the layout stays the same
        // as the player gets more dancers: 9 brands use the small table, 10 the large one.
        var canBeCrowded = Brands.Values.Count(brand => brand.stageType == world) > few.Length;
        var places = world == Disco ? disco : canBeCrowded ? many : few;
        // Cutting before the shuffle keeps the best positions in use: three dancers share the
        // first three, in random order.
        List<(Vector2 Place, int Row)> free = [.. places.Take(owned.Length)];
        RandomHelper.Shuffle(free);
        // Zip stops at the shorter list, so of six dancers in the disco, which has four positions,
        // the first four appear.
        foreach (var (brand, (place, row)) in owned.Zip(free))
        {
            var dancer = new RoleItem();
            dancer.Instantiate(Get("row" + row).Transform);
            dancer.SetData(brand, place);
            dancers.Add(dancer);
        }
    }

    public override void Dispose()
    {
        Clear();
        base.Dispose();
    }

    void Clear()
    {
        foreach (var dancer in dancers)
            dancer.Dispose();
        // Without this, the next call would dispose of the same dancers again.
        dancers.Clear();
    }
}
