using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The tallest towers of the neighbourhood, and the player's own below.</summary>
public sealed class StackRankUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("btn_close", "mask");
        Get<Text>("txt_playerRank").Value = StackRank.PlaceOfPlayer;
        Get<Text>("txt_playerName").Value = StackRank.Player.name;
        Get<Text>("txt_playerRecord").SetLang(LangKeyConst.StackRecord, StackRank.Player.record);
        new UIRoleItem { RoleID = StackRank.Player.avatarId }.Instantiate(Get("role_slot").Transform);
        foreach (var (i, data) in StackRank.List().Index())
        {
            var row = new StackRankItem(i + 1, data);
            row.Instantiate(Get("rank_slot"), Get("Content").Transform);
            row.gameObject.SetActive(true);
        }
    }
}
