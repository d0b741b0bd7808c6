using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>A guest in a <see cref="CharacterScrollView"/>. The cell is empty if the player does not know the guest.</summary>
public sealed class CharacterLoopItem : LoopBaseItem<AlbumGuest>
{
    readonly UIRoleItem figure = new();

    public Text nameText { get; set; } = null!;

    public GameObject unlockNode { get; set; } = null!;

    public GameObject lockNode { get; set; } = null!;

    public GameObject UIRoleItem { get; set; } = null!;

    public override void Init(AlbumGuest guest)
    {
        unlockNode.SetActive(guest.IsKnown);
        lockNode.SetActive(!guest.IsKnown);
        nameText.SetLang(guest.Row.name);
        figure.RoleID = guest.Row.id;
        figure.RefreshRoleID();
    }

    protected override void Awake() => figure.InstantiateNoNewItem(UIRoleItem);
}
