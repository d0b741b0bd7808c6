using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;

namespace GameFrame;

/// <summary>The framework's own question dialog and loading cover.</summary>
public static class ConfirmTips
{
    static ConfirmView? question;
    static GameObject? loading;

    public static bool IsAsking => question is { gameObject: { ActiveInHierarchy: true } };

    static ConfirmView Question
    {
        get
        {
            if (question == null || !question.gameObject.Exists())
            {
                (question = new()).initGameObject(Create("UI/ConfirmUI"));
                GameFrameEntry.disposableActions += static () => question = null;
            }
            return question;
        }
    }

    /// <summary>Asks the player a question that can be answered with yes or no.</summary>
    public static void ShowConfirm(string content, Action? onConfirm, Action? onCancel = null) =>
        ShowConfirm(content, onConfirm, GameFrameLangKey.True, GameFrameLangKey.Fasle, onCancel);

    public static void ShowConfirm(string content, Action? onConfirm, GameFrameLangKey confirm, GameFrameLangKey cancel, Action? onCancel = null) =>
        Question.Ask(content, new(GameFrameLang.Get(confirm), onConfirm), new(GameFrameLang.Get(cancel), onCancel), null);

    /// <param name="confirmKey">Language key for the label of the button.</param>
    /// <param name="isExpected">Whether the player has triggered the question. Enter and Space then answer yes.</param>
    public static void ShowConfirm(
        string content, Action? onConfirm, string confirmKey, string cancelKey, Action? onCancel = null, bool isExpected = false) =>
        Question.Ask(content, new(GameText(confirmKey), onConfirm), new(GameText(cancelKey), onCancel), null, isExpected);

    /// <summary>Shows a message with a single button.</summary>
    /// <param name="reconnectKey">Language key for the label of the button.</param>
    public static void ShowConfirm(string content, string reconnectKey, Action? onReconnect) =>
        Question.Ask(content, null, null, new(GameText(reconnectKey), onReconnect));

    /// <inheritdoc cref="ShowConfirm(string, string, Action)"/>
    public static void ShowConfirm(string content, GameFrameLangKey reconnect, Action? onReconnect) =>
        Question.Ask(content, null, null, new(GameFrameLang.Get(reconnect), onReconnect));

    /// <summary>Answers the open question with no. A question without this answer stays open.</summary>
    /// <returns>Whether a question was open.</returns>
    public static bool Refuse() => question?.Refuse() ?? false;

    public static void CloseConfirm() => question?.Close();

    public static void ShowLoadingUI()
    {
        if (!loading.Exists())
            loading = Create("UI/LoadingUI");
        loading.SetActive(true);
    }

    public static void CloseLoadingUI()
    {
        if (loading.Exists())
            loading.SetActive(false);
    }

    static string GameText(string key) => GameFrameEntry.GetModule<LangModule>().Get(key);

    static GameObject Create(string template)
    {
        var layer = GameFrameEntry.GetModule<UIModule>()._GetUINode(nameof(EUINode.UIStory));
        var view = BundleStore.Content.Load<Template>(AssetPath.Template(template)).Instantiate(layer, active: false);
        view.RectTransform.Stretch();
        return view;
    }
}
