using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Items;

/// <summary>A number rises from what the player has taken. Where he sees already what it is, no pop-up need say so again.</summary>
static class Gains
{
    const float SoundGap = 0.2f;

    public static void ShowGain(this Transform place, long count)
    {
        App.Make<ICoinEffectManager>().SpawnCoinEffectTop("+" + count.ToBigNumExtension(), new Vector2(place.Position.X, place.Position.Y + 1));
        AudioControl.I.PlayAudio(AudioDefine.CoinFly, SoundGap);
    }
}
