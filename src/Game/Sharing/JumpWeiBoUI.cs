/*
 * Shows either the follow button or the note that the present was received, depending on
 * ShareControl.IsFollowing.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Invites the player to follow the game on the web, for a reward.</summary>
public sealed class JumpWeiBoUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        Get<Button>("btn_jump").AddClick(() =>
        {
            ShareControl.I.Follow();
            // Follow can change IsFollowing before it returns, so the button and the note are
            // updated right away.
            Refresh();
        });
        // Lists the contents of the same item that Follow gives, so display and present agree.
        foreach (var reward in ItemhControl.GetPackageContent(new(Settings.JumpWeiboItemID, 1)))
        {
            var cell = new IconNumItem();
            cell.Instantiate(Get("item_slot"), Get("rewards").Transform);
            cell.SetData(reward.itemId, reward.itemCount);
        }
    }

    public override void Refresh()
    {
        Get("btn_jump").SetActive(!ShareControl.I.IsFollowing);
        Get("txt_get").SetActive(ShareControl.I.IsFollowing);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        ShareControl.I.HideWeiboRedPoint();
    }
}
