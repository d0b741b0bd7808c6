using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Pays the coins for new entries of the album, and shows them rising from the entry.</summary>
static class AlbumPay
{
    /// <summary>
    /// Pays the coins for a drink. Returns false if the player does not know the drink or already has the coins.
    /// </summary>
    public static bool Claim(this Transform place, MilkTeaConfig drink) =>
        IllustrateControl.I.ClaimMilkTeaRewardById(drink.id) && Show(place, drink.illustrateReward);

    /// <summary>
    /// Pays the coins for a dancer. Returns false if the player does not have the dancer or already has the coins.
    /// </summary>
    public static bool Claim(this Transform place, BrandsConfig dancer) =>
        IllustrateControl.I.ClaimRoleRewardById(dancer.id) && Show(place, dancer.illustrateReward);

    static bool Show(Transform place, long coins)
    {
        place.ShowGain(coins);
        return true;
    }
}
