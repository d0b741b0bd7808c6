using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

public static partial class UIExtension
{
    /// <summary>Writes a text of the game, which from now on follows the player's language.</summary>
    /// <param name="args">For the places in it.</param>
    public static void SetLang(this Text? text, string key, params object?[] args) =>
        text?.GameObject.GetOrAddComponent<UILangText>().Show(key, args);

    /// <inheritdoc cref="SetLang(Text, string, object[])"/>
    public static void SetLang(this TextRenderer? label, string key, params object?[] args) =>
        label?.GameObject.GetOrAddComponent<UILangText>().Show(key, args);
}
