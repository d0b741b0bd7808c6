using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Coins rise from whatever pays in the album.</summary>
static class AlbumPay
{
    const float SoundGap = 0.2f;

    /// <summary>Takes the coins for a drink. False when it has none to give.</summary>
    public static bool Claim(this Transform place, MilkTeaConfig drink) =>
        IllustrateControl.I.ClaimMilkTeaRewardById(drink.id) && Show(place, drink.illustrateReward);

    /// <summary>The same for a dancer.</summary>
    public static bool Claim(this Transform place, BrandsConfig dancer) =>
        IllustrateControl.I.ClaimRoleRewardById(dancer.id) && Show(place, dancer.illustrateReward);

    static bool Show(Transform place, long coins)
    {
        App.Make<ICoinEffectManager>().SpawnCoinEffectTop("+" + coins.ToBigNumExtension(), new Vector2(place.Position.X, place.Position.Y + 1));
        AudioControl.I.PlayAudio(AudioDefine.CoinFly, SoundGap);
        return true;
    }
}
