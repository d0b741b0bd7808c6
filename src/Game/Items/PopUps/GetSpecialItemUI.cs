/*
 * Presents the one item passed as the pop-up's argument and, for some item types, offers to equip
 * it at once. Refresh draws the decoration, lets Show pick the guest, the dancer or a plain icon
 * by type, and then sets up the buttons. Equipping runs Use before the pop-up leaves, and Leave
 * closes it only once the end clip has finished.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// Shows one special item: a guest, a dancer, a frame, a style or a piece of music. Most can be used immediately.
/// </summary>
public sealed class GetSpecialItemUI : GetItemPopUI
{
    const string EndClip = "zoqa_eff_GetSpecialItemUI_end";
    const int Lines = 4;

    static ItemhControl Items => ItemhControl.I;

    /// <summary>
    /// Argument 0 must be a RewardData, since null throws here. The count is not used.
    /// </summary>
    int Item => GetArg<RewardData>(0)!.itemId;

    /// <summary>
    /// The sound depends on the item, so the argument must already be set when Awake runs.
    /// </summary>
    protected override void Awake() => OpenSound = Items.GetItemType(Item) == ItemhType.Role ? AudioDefine.newfriend : AudioDefine.character;

    public override void Refresh()
    {
        DrawLine();
        var kind = Items.GetItemType(Item);
        Show(kind);
        var canUse = kind is ItemhType.SkinHeadFrame or ItemhType.SkinTopic or ItemhType.SkinBox or ItemhType.BgmMap or ItemhType.BgmGame;
        if (canUse)
            CustomizationControl.I.Newest = Items.GetContentId(Item);
        Get("btn_equip").SetActive(canUse);
        Get("btn_sure").SetActive(canUse);
        Get("txt_continue").SetActive(!canUse);
        // Without buttons the panel lets taps through, so that they can reach the mask that closes
        // the pop-up.
        Get<CanvasGroup>("panel").BlocksRaycasts = canUse;
        CloseByAction(LeaveOnce, "mask", "btn_sure");
        Get<Button>("btn_equip").AddClick(() =>
        {
            Use();
            LeaveOnce();
        });
    }

    protected override void Leave()
    {
        // Added before the clip starts, so that its end cannot be missed.
        Clips.Ended += _ => CloseSelf();
        Clips.Play(EndClip);
    }

    void Use()
    {
        // A content ID with a row in the table is selected as a look; otherwise the item's own ID,
        // not its content ID, is set as the avatar frame.
        if (Tables.dicPersonalize.GetValueOrDefault(Items.GetContentId(Item)) is { } look)
            CustomizationControl.I.Select(look);
        else
            PersonalInfoControl.I.SetAvatarFrameId(Item);
    }

    void Show(ItemhType kind)
    {
        var name = Get<Text>("txt_item_name");
        name.Value = Items.GetItemLangName(Item);
        // A guest's name comes from the character table instead, in ShowGuest.
        name.GameObject.SetActive(kind != ItemhType.Role);
        Get<Text>("txt_itemdesc").SetLang(kind switch
        {
            ItemhType.Role => "GetItemUI_guest",
            ItemhType.Brand => "GetItemUI_dancer",
            ItemhType.SkinHeadFrame => "GetItemUI_frame",
            _ => "GetItemUI_welcome",
        });
        switch (kind)
        {
            case ItemhType.Role:
                ShowGuest(Items.GetContentId(Item));
                break;
            case ItemhType.Brand:
                Get("objDanceRoleMono").SetActive(true);
                Get<DanceRoleMono>("objDanceRoleMono").SetData_ItemId(Item);
                break;
            default:
                Get("item_icon").SetActive(true);
                Get<Image>("item_icon").SetItemIcon(Item);
                break;
        }
    }

    void ShowGuest(int id)
    {
        Get("role").SetActive(true);
        new UIRoleItem { RoleID = id, state = UIRoleItemState.Happy, IsAnimated = true }.InstantiateNoNewItem(Get("UIRoleItem"));
        // A guest without a row in the table gets an empty name.
        Get<Text>("txt_name").SetLang(Tables.dicCharacterImg.GetValueOrDefault(id)?.name ?? "");
    }

    /// <summary>Draws a line from several pieces, with a flower at its end.</summary>
    void DrawLine()
    {
        for (var i = 0; i < Lines; i++)
            Get("img_line").Clone(Get("horizental").Transform).SetActive(true);
        // With 4 copies this is index 5, which leaves room before the flower for them and one more
        // sibling.
        Get("hua").Transform.SiblingIndex = Lines + 1;
    }
}
