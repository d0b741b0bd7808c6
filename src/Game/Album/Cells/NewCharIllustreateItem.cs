/*
 * Shows one guest from the provider that OnCreate stored. OnRenderer remembers the guest and
 * selects a state of "statePoint" to match, and the tap handlers set up in Awake read that guest
 * later. They therefore act on the guest rendered last.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>
/// The photo of a guest. A tap opens the page of the guest, or says where to meet a guest that the player does not know.
/// </summary>
public sealed class NewCharIllustreateItem : DynamicBaseItem
{
    readonly UIRoleItem figure = new();
    DynamicListProvider<AlbumGuest> provider = null!;
    AlbumGuest guest = null!;

    public override void OnCreate(IDynamicListProvider provider) => this.provider = (DynamicListProvider<AlbumGuest>)provider;

    public override void OnRenderer(int index)
    {
        guest = provider.GetData(index);
        // An unknown guest gets only the body sprite and the "Lock" state; the figure and the name
        // texts are left untouched.
        if (!guest.IsKnown)
        {
            Get<Image>("imgCharacter").SetSpriteNew(guest.Row.Body, AtlasConst.CharacterAtlasName);
            Get<StateComponent>("statePoint").SetState("Lock");
            return;
        }
        figure.RoleID = guest.Row.id;
        figure.RefreshRoleID();
        // The order matters: a famous guest with an unlockLevel of 0 matches the first two cases
        // and is shown as special.
        var (state, name) = guest switch
        {
            { IsFamous: true } => ("SpecialUnlock", "SpecailNameText"),
            { IsVisitor: true } => ("ActivityUnlock", "ActivityNameText"),
            _ => ("NormalUnlock", "NormalNameText"),
        };
        Get<Text>(name).SetLang(guest.Row.name);
        Get<StateComponent>("statePoint").SetState(state);
    }

    protected override void Awake()
    {
        figure.InstantiateNoNewItem(Get("objUIRoleItem"));
        Get<Button>("UnlockNode").AddClick(() => Screens.Show<CharacterIllustrateDetailUI>(provider.IndexOf(guest), provider));
        Get<Button>("LockNode").AddClick(() => Get("statePoint").Transform.ShowBubble(GuestBook.WhereToMeet(guest.Row.id)));
    }
}
