using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A guest in the guest book; the crown marks a favourite.</summary>
sealed class PersonalizeCharaItem : DynamicBaseItem
{
    GuestList list = null!;
    RolePlace role = null!;
    int guest;

    public override void OnCreate(IDynamicListProvider provider) => list = (GuestList)provider;

    public override void OnRenderer(int index)
    {
        guest = list.GetData(index);
        role.Show(guest);
        Get<Text>("texName").Value = GuestBook.NameOf(guest);
        Get("imgSelect").SetActive(guest == list.Picked);
        gameObject.GetComponent<StateComponent>()!.SetState(!GuestBook.IsKnown(guest) ? "Lock" : CustomizationControl.I.IsVipCharacter(guest) ? "Vip" : "Normal");
    }

    protected override void InitializeComponent()
    {
        role = new(Get("objRole"));
        gameObject.GetComponent<Button>().AddClick(() => list.Pick(guest));
    }
}

/// <summary>All guests, of whom the player looks at one.</summary>
sealed class GuestList(Action onPick) : DynamicListProvider<int>
{
    public int Picked { get; private set; }

    public void Pick(int guest)
    {
        Picked = guest;
        RefreshSoft();
        onPick();
    }
}
