/*
 * Feeds one input field from typing, the clipboard or a chosen file's name, and renders its text
 * as a code and as a checked line.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Shows a text as a QR code, and as other players would see it, without offensive words.</summary>
public sealed class Messenger : Component
{
    public InputField Writing { get; set; } = null!;

    public RawImage Code { get; set; } = null!;

    public Text Seen { get; set; } = null!;

    public Button Copy { get; set; } = null!;

    public Button Paste { get; set; } = null!;

    public Button Choose { get; set; } = null!;

    protected override void Start()
    {
        Writing.ValueChanged += Show;
        Copy.Clicked += () => SDKToolManager.CopyMsgToClipboard(Writing.Value);
        Paste.Clicked += () => Writing.Value = SDKToolManager.GetClipboardMsg();
        Choose.Clicked += () => SDKToolManager.FileSelector("", file => Writing.Value = Path.GetFileName(file));
        // Shows the text that the field already holds, before any change is reported.
        Show(Writing.Value);
    }

    void Show(string text)
    {
        // The code carries the text as written; only the line below it goes through the word
        // check.
        Code.Texture = SDKToolManager.CreateQRcode(text);
        Seen.Value = $"Strangers read: {SDKToolManager.CheckSensitiveWord(text)}";
    }
}
