using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>A customer or a drink that is new in the city. It is out of sight until <see cref="Appear"/>.</summary>
public sealed class RewardRemindItem(bool isCustomer, int id) : BaseItem
{
    public void Appear(float delay) =>
        gameObject.GetComponent<CanvasGroup>()!.FadeTo(1, (float)ConfigMgr.Instance.settingConfig.RewardRmindAnimationSpeed).Delayed(delay);

    protected override void Awake()
    {
        gameObject.GetComponent<CanvasGroup>()!.Alpha = 0;
        Get<StateComponent>("State").SetState(isCustomer ? "Character" : "MilkTea");
        if (!isCustomer)
            this.ShowDrink(id, "MilkRewardName", "MilkRewardImage");
        else if (ConfigMgr.Instance.dicCharacterImg.GetValueOrDefault(id) is { } row)
        {
            new UIRoleItem { RoleID = id, state = UIRoleItemState.Happy }.InstantiateNoNewItem(Get("UIRoleItem"));
            Get<Text>("RewardName").SetLang(row.name);
        }
    }
}
