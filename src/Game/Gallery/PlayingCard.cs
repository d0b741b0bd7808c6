using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A card in the player's hand. When tapped, it flies to the guest, and a new card comes from the pile.</summary>
public sealed class PlayingCard : Component, IPointerClickHandler
{
    bool isAway;
    (int Index, Vector3 Position, Quaternion Turn) home;

    public GameObject Face { get; set; } = null!;

    public GameObject Back { get; set; } = null!;

    public Guest Guest { get; set; } = null!;

    /// <summary>The place where the card lands. Its clip, particles and sound are played then.</summary>
    public GameObject Tray { get; set; } = null!;

    public GameObject Pile { get; set; } = null!;

    public void OnPointerClick(PointerEvent e)
    {
        if (!isAway)
            StartRoutine(Serve());
    }

    protected override void Awake() => home = (Transform.SiblingIndex, Transform.LocalPosition, Transform.LocalRotation);

    // Puts the card back into the hand, in case the player turns the page while it is flying.
    protected override void OnDisable()
    {
        Tween.KillAll(Transform);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (home.Position, home.Turn, Vector3.One);
        isAway = false;
    }

    protected override void LateUpdate()
    {
        var isOpen = Transform.LocalToWorld.M33 > 0;
        Face.SetActive(isOpen);
        Back.SetActive(!isOpen);
    }

    IEnumerator Serve()
    {
        isAway = true;
        Transform.SetAsLastSibling();
        yield return Transform.LocalMoveTo(home.Position + new Vector3(0, 0.5f, 0), 0.12f);

        var to = Tray.Transform.Position;
        Transform.MoveAlong([(Transform.Position + to) / 2 + new Vector3(0.8f, 0.8f, 0), to], 0.5f).Eased(Ease.InOutSine);
        yield return Transform.RotateBy(new Vector3(0, 360, 0), 0.5f);

        PlayOnTap.Play(Tray);
        Guest.Cheer();
        yield return Transform.ScaleTo(0, 0.25f).Eased(Ease.InBack);
        yield return Wait.Seconds(0.3f);

        Transform.SiblingIndex = home.Index;
        Transform.Position = Pile.Transform.Position;
        Transform.LocalRotation = Angles.ToQuaternion(new(0, 180, 0));
        Transform.LocalScale = Vector3.One;
        Transform.LocalMoveTo(home.Position, 0.4f).Eased(Ease.OutBack);
        yield return Tween.To(Transform, static t => t.LocalRotation, static (t, v) => t.LocalRotation = v, home.Turn, 0.4f);
        isAway = false;
    }
}
