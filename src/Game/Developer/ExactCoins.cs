using System.Globalization;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>Shows the player's coins to the last one, where the game itself says "12.3K". Only for who tests it.</summary>
public sealed class ExactCoins : Component
{
    long shown = -1;

    protected override void Start() => GameObject.SetActive(!GlobalData.IsReleaseVersion);

    protected override void Update()
    {
        if (shown == CharacterInfoControl.I.ChaCoin)
            return;
        shown = CharacterInfoControl.I.ChaCoin;
        GetComponent<Text>()?.Value = shown.ToString(CultureInfo.InvariantCulture);
    }
}
