using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>All screens below it show dancers; a tap changes the channel.</summary>
public sealed class TelevisionWall : Component
{
    static readonly string[] dancers =
        ["bobo", "mango", "octavia", "cubie", "hoppy", "moo", "pina", "slim", "steep", "swish", "wally", "wobble"];

    FigureStage? stage;

    protected override void OnEnable()
    {
        stage = new GameObject("stage").AddComponent<FigureStage>();
        foreach (var (i, screen) in GameObject.GetComponentsInChildren<RawImage>(includeInactive: true).Index())
            Turn(screen, i % 3);
    }

    protected override void OnDisable() => stage?.GameObject.Destroy();

    void Turn(RawImage screen, int channel)
    {
        stage!.Show(screen, "Effect/UI/dancer-" + dancers[channel % dancers.Length]);
        screen.AddClick(() => Turn(screen, channel + 1));
    }
}
