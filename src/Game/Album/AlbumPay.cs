using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Gives the player the coins for new entries of the album, and shows the coins rising from the entry.</summary>
static class AlbumPay
{
    /// <inheritdoc cref="IllustrateControl.ClaimMilkTeaRewardById"/>
    public static bool ClaimCoinsFor(this Transform entry, MilkTeaConfig drink)
    {
        if (!IllustrateControl.I.ClaimMilkTeaRewardById(drink.id))
            return false;
        entry.ShowGain(drink.illustrateReward);
        return true;
    }

    /// <inheritdoc cref="IllustrateControl.ClaimRoleRewardById"/>
    public static bool ClaimCoinsFor(this Transform entry, BrandsConfig dancer)
    {
        if (!IllustrateControl.I.ClaimRoleRewardById(dancer.id))
            return false;
        entry.ShowGain(dancer.illustrateReward);
        return true;
    }
}
