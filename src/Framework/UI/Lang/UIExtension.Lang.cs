using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

public static partial class UIExtension
{
    /// <summary>Shows a text of the game, and updates it whenever the language changes.</summary>
    /// <param name="args">Values for the placeholders in the text.</param>
    public static void SetLang(this Text? text, string key, params object?[] args) =>
        text?.GameObject.GetOrAddComponent<UILangText>().Show(key, args);

    /// <inheritdoc cref="SetLang(Text, string, object[])"/>
    public static void SetLang(this TextRenderer? label, string key, params object?[] args) =>
        label?.GameObject.GetOrAddComponent<UILangText>().Show(key, args);
}
