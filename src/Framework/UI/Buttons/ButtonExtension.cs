using Zoqa.Engine;

namespace GameFrame;

public static class ButtonExtension
{
    /// <summary>Takes the place of all who listened before.</summary>
    public static void AddRemoveListener(this Signal clicked, Action action)
    {
        clicked.Clear();
        clicked += action;
    }
}
