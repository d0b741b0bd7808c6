/*
 * Draws one frame option around the portrait the player uses now; ChoiceCell supplies the lock
 * state, the selection border and the tap.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A frame in a list, around the player's own portrait.</summary>
public sealed class AvatarFrameLoopItem : ChoiceCell
{
    GuestPicture face = null!;

    public GameObject avatarNode { get; set; } = null!;

    public Image imgFrame { get; set; } = null!;

    public Text texName { get; set; } = null!;

    protected override void Awake()
    {
        base.Awake();
        // Draw uses this wrapper, so Awake must have run before Init reaches Draw.
        face = new(avatarNode);
    }

    protected override void Draw(int id)
    {
        face.Show(PersonalInfoControl.I.AvatarId);
        imgFrame.SetItemIcon(id);
        texName.Value = View.Choice.NameOf(id);
    }
}
