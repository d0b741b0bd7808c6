/*
 * Creates chats on a GameObject that is found by name or made on first use, and disposes each chat
 * when it is closed or when this component is destroyed.
 */
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Holds all conversations. It stays when the scene changes.</summary>
public sealed class AIMgr : Component
{
    readonly List<AIChat> chats = [];

    public static AIMgr Instance
    {
        get
        {
            var host = GameObject.Find(nameof(AIMgr)) ?? new GameObject(nameof(AIMgr));
            host.KeepAcrossScenes();
            return host.GetOrAddComponent<AIMgr>();
        }
    }

    public AIChat CreateAIChat()
    {
        var chat = new AIChat();
        chats.Add(chat);
        return chat;
    }

    /// <summary>
    /// A question that is still waiting is cancelled, so its callback is not called.
    /// </summary>
    public void CloseChat(AIChat chat)
    {
        chats.Remove(chat);
        chat.Dispose();
    }

    protected override void OnDestroy() => chats.ForEach(static chat => chat.Dispose());
}
