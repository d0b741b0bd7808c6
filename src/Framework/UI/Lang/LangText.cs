using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Shows the text for a language key in the text component on the same object, either on a canvas or in the world.
/// </summary>
public abstract class LangText : Component, IUILang
{
    string key = "";
    object?[] args = [];
    Text? text;
    TextRenderer? label;
    bool isAwake;

    public string Key
    {
        get => key;
        set
        {
            if (Set(ref key, value) && isAwake)
                Refresh();
        }
    }

    Text? Text => text ??= GetComponent<Text>();

    TextRenderer? Label => label ??= GetComponent<TextRenderer>();

    /// <summary>Shows the text for a key, with its placeholders filled in.</summary>
    public void Show(string key, object?[] args)
    {
        this.key = key;
        this.args = args;
        Refresh();
    }

    /// <summary>Shows the text in the current language. Without a key, nothing changes.</summary>
    public void Refresh()
    {
        if (key.Length == 0)
            return;
        var found = Find(key, args);
        Text?.Value = found;
        Label?.Value = found;
    }

    // Done as early as possible, so that a screen can still set another text.
    protected override void Awake()
    {
        isAwake = true;
        Refresh();
    }

    protected abstract string Find(string key, object?[] args);
}

/// <summary>Shows a text of the game.</summary>
public sealed class UILangText : LangText
{
    protected override string Find(string key, object?[] args) => Lang.Text(key, args);
}

/// <summary>Shows a text of the framework.</summary>
public sealed class GFUILangText : LangText
{
    protected override string Find(string key, object?[] args) => GameFrameLang.Get(key);
}
