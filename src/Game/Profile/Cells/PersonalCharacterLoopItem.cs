using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>A guest in a list, as the portrait or the favourite of the player.</summary>
public sealed class PersonalCharacterLoopItem : ChoiceCell
{
    GuestPicture role = null!;

    public GameObject objRole { get; set; } = null!;

    protected override void Awake()
    {
        base.Awake();
        role = new(objRole);
    }

    protected override void Draw(int id)
    {
        if (View.Choice.IsOwned(id))
            role.Show(id);
    }
}
