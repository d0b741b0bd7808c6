using Zoqa.Engine;
using Zoqa.Engine.Typography;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Writes the entry of a language key into the text on the same object, be it on a canvas or in the world.</summary>
public abstract class LangText : Component, IUILang
{
    string key = "";
    object?[] args = [];
    Text? text;
    TextRenderer? label;

    public string Key
    {
        get => key;
        set
        {
            if (Set(ref key, value) && (text != null || label != null))
                Refresh();
        }
    }

    Text? Text => text ??= GetComponent<Text>();

    TextRenderer? Label => label ??= GetComponent<TextRenderer>();

    /// <summary>Shows an entry with its places filled in.</summary>
    public void Show(string key, object?[] args)
    {
        (this.key, this.args) = (key, args);
        Refresh();
    }

    /// <summary>Without a key the text stays as it is.</summary>
    public void Refresh()
    {
        if (key.Length == 0)
            return;
        var found = Find(key, args);
        Text?.Value = found;
        Label?.Value = found;
    }

    /// <summary>Early, so that a screen may still write something else.</summary>
    protected override void Awake() => Refresh();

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
