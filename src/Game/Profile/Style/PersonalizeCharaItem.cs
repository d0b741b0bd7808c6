/*
 * Shows the guests as selectable cells and reports which one is picked. A click on a cell goes to
 * GuestList.Pick, which moves the selection and then calls the screen back.
 */
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A guest in a <see cref="GuestList"/>. A crown marks favourites.</summary>
sealed class PersonalizeCharaItem : DynamicBaseItem, IDynamicRenderSelect
{
    GuestList list = null!;
    GuestPicture role = null!;
    /// <summary>
    /// Kept for the click handler, which is added once and must use the index rendered last.
    /// </summary>
    int index;

    public override void OnCreate(IDynamicListProvider provider) => list = (GuestList)provider;

    public override void OnRenderer(int index)
    {
        this.index = index;
        var guest = list.GetData(index).Id;
        role.Show(guest);
        Get<Text>("texName").Value = GuestBook.NameOf(guest);
        // Clears a mark left from the guest that this cell showed before.
        OnDeSelect();
        var knownState = CustomizationControl.I.IsVipCharacter(guest) ? "Vip" : "Normal";
        // Being unknown takes precedence: such a guest appears as locked even if it is a
        // favourite.
        gameObject.GetComponent<StateComponent>()!.SetState(GuestBook.IsKnown(guest) ? knownState : "Lock");
    }

    public void OnSelect() => Get("imgSelect").SetActive(true);

    public void OnDeSelect() => Get("imgSelect").SetActive(false);

    protected override void InitializeComponent()
    {
        role = new(Get("objRole"));
        gameObject.GetComponent<Button>().AddClick(() => list.Pick(index));
    }
}

sealed class GuestOnList(int id) : ISelectData
{
    public int Id => id;

    public bool Selected { get; set; }
}

/// <summary>The list of all guests, of which one is selected.</summary>
sealed class GuestList(Action onPick) : DynamicListProviderSelection<GuestOnList>
{
    /// <summary>
    /// Needs a selected guest; without one, Find returns null and reading Id throws.
    /// </summary>
    public int Picked => datas.Find(static guest => guest.Selected)!.Id;

    /// <summary>
    /// Selects before calling back, because the callback reads Picked.
    /// </summary>
    public void Pick(int index)
    {
        SetSelect(index);
        onPick();
    }
}
