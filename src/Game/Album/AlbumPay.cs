using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Coins rise from whatever pays in the album.</summary>
static class AlbumPay
{
    /// <summary>Takes the coins for a drink. False when it has none to give.</summary>
    public static bool Claim(this Transform place, MilkTeaConfig drink) =>
        IllustrateControl.I.ClaimMilkTeaRewardById(drink.id) && Show(place, drink.illustrateReward);

    /// <summary>The same for a dancer.</summary>
    public static bool Claim(this Transform place, BrandsConfig dancer) =>
        IllustrateControl.I.ClaimRoleRewardById(dancer.id) && Show(place, dancer.illustrateReward);

    static bool Show(Transform place, long coins)
    {
        place.ShowGain(coins);
        return true;
    }
}
