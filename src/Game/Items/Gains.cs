using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Items;

/// <summary>
/// Shows the amount that the player has gained, above an object. For gains that need no pop-up, because the player can see what
/// they are.
/// </summary>
static class Gains
{
    const float SecondsBetweenSounds = 0.2f;

    public static void ShowGain(this Transform place, long count)
    {
        App.Make<ICoinEffectManager>().SpawnCoinEffectTop("+" + count.ToBigNumExtension(), new Vector2(place.Position.X, place.Position.Y + 1));
        AudioControl.I.PlayAudio(AudioDefine.CoinFly, SecondsBetweenSounds);
    }
}
