/*
 * Shows the player's own name, record and face at once, then awaits the ranking to fill in the
 * place and a row per tower.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The ranking by the tallest tower, with the player's own place below.</summary>
public sealed class StackRankUI : LevelPopUI
{
    protected override void Awake()
    {
        CloseBy("btn_close", "mask");
        Get<Text>("txt_playerName").Value = StackRank.Player.name;
        Get<Text>("txt_playerRecord").SetLang(LangKeyConst.StackRecord, StackRank.Player.record);
        new UIRoleItem { RoleID = StackRank.Player.avatarId }.Instantiate(Get("role_slot").Transform);
        // Uses the request that the opener passed as argument; starts a new one only without it.
        ShowTowers(GetArg<Task<StackRanking>>() ?? StackRank.GetRanking());
    }

    async void ShowTowers(Task<StackRanking> asking)
    {
        Get<Text>("txt_playerRank").Value = "-";
        Get("waiting").SetActive(!asking.IsCompleted);
        var ranking = await asking;
        // The window may have been disposed during the await, so its nodes must not be touched.
        if (m_isDispose)
            return;
        Get("waiting").SetActive(false);
        Get("empty").SetActive(ranking.Towers.Count == 0);
        Get<Text>("txt_playerRank").Value = ranking.Place;
        foreach (var (i, tower) in ranking.Towers.Index())
        {
            // Index() counts from 0, so the first tower gets rank 1.
            var row = new StackRankItem(i + 1, tower);
            row.Instantiate(Get("rank_slot"), Get("Content").Transform);
            row.gameObject.SetActive(true);
        }
    }
}
