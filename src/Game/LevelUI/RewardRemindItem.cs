/*
 * Fills its picture and name once in Awake, as a guest or a drink depending on the constructor
 * flag, and stays transparent until the owner starts the fade. A guest id missing from the
 * character table leaves the picture and name untouched.
 */
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>A guest or a drink that is new in the city. Invisible until <see cref="Appear"/> is called.</summary>
public sealed class RewardRemindItem(bool isCustomer, int id) : BaseItem
{
    /// <summary>
    /// The delay lets a caller reveal several items one after another, by passing each a larger
    /// value.
    /// </summary>
    public void Appear(float delay) =>
        gameObject.GetComponent<CanvasGroup>()!.FadeTo(1, (float)Settings.RewardRmindAnimationSpeed).Delayed(delay);

    protected override void Awake()
    {
        gameObject.GetComponent<CanvasGroup>()!.Alpha = 0;
        Get<StateComponent>("State").SetState(isCustomer ? "Character" : "MilkTea");
        if (!isCustomer)
            this.ShowDrink(id, "MilkRewardName", "MilkRewardImage");
        else if (Tables.dicCharacterImg.GetValueOrDefault(id) is { } row)
        {
            new UIRoleItem { RoleID = id, state = UIRoleItemState.Happy }.InstantiateNoNewItem(Get("UIRoleItem"));
            Get<Text>("RewardName").SetLang(row.name);
        }
    }
}
