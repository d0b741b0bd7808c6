using Zoqa.Engine;

namespace GameFrame;

/// <summary>Keeps all conversations, from scene to scene.</summary>
public sealed class AIMgr : Component
{
    readonly List<AIChat> chats = [];

    public static AIMgr Instance
    {
        get
        {
            var place = GameObject.Find(nameof(AIMgr)) ?? new GameObject(nameof(AIMgr));
            place.KeepAcrossScenes();
            return place.GetOrAddComponent<AIMgr>();
        }
    }

    public AIChat CreateAIChat()
    {
        var chat = new AIChat();
        chats.Add(chat);
        return chat;
    }

    public void CloseChat(AIChat chat)
    {
        chats.Remove(chat);
        chat.Dispose();
    }

    protected override void OnDestroy() => chats.ForEach(static chat => chat.Dispose());
}
