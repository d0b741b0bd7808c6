using Zoqa.Engine;

namespace GameFrame;

public static class ButtonExtension
{
    /// <summary>Removes all earlier listeners, then adds this one.</summary>
    public static void AddRemoveListener(this Signal clicked, Action action)
    {
        clicked.Clear();
        clicked += action;
    }
}
