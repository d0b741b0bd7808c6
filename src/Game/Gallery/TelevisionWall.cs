using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Shows a dancer on every screen below its object. A tap on a screen shows the next one.</summary>
public sealed class TelevisionWall : Component
{
    static readonly string[] dancers =
        ["bobo", "mango", "octavia", "cubie", "hoppy", "moo", "pina", "slim", "steep", "swish", "wally", "wobble"];

    FigureStage? stage;

    protected override void OnEnable()
    {
        stage = new GameObject("stage").AddComponent<FigureStage>();
        foreach (var (i, screen) in GameObject.GetComponentsInChildren<RawImage>(includeInactive: true).Index())
            ShowChannel(screen, i % 3);
    }

    protected override void OnDisable() => stage?.GameObject.Destroy();

    void ShowChannel(RawImage screen, int channel)
    {
        stage!.Show(screen, "Effect/UI/dancer-" + dancers[channel % dancers.Length]);
        screen.AddClick(() => ShowChannel(screen, channel + 1));
    }
}
