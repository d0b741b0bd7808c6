using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Gives the player the coins for new entries of the album, and shows the coins rising from the entry.</summary>
static class AlbumPay
{
    /// <inheritdoc cref="IllustrateControl.ClaimMilkTeaRewardById"/>
    public static bool Claim(MilkTeaConfig drink, Transform from)
    {
        if (!IllustrateControl.I.ClaimMilkTeaRewardById(drink.id))
            return false;
        from.ShowGain(drink.illustrateReward);
        return true;
    }

    /// <inheritdoc cref="IllustrateControl.ClaimRoleRewardById"/>
    public static bool Claim(BrandsConfig dancer, Transform from)
    {
        if (!IllustrateControl.I.ClaimRoleRewardById(dancer.id))
            return false;
        from.ShowGain(dancer.illustrateReward);
        return true;
    }
}
