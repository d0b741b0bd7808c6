/*
 * Shows the player's own name, grade and avatar at once, then fills the ranking when the requests
 * to the server are done. Their result decides whether the list or the notice for an empty ranking
 * appears.
 */
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Ranks the players of the same server by grade. The player's own grade is shown below the list.</summary>
public sealed class WxFriendRankUI : LevelPopUI
{
    internal const string ListName = "JourneyRank";
    const string RecordText = "illustrateUI_grade";
    const int MaxRows = 50;

    static PersonalInfoControl Player => PersonalInfoControl.I;

    static int Grade => CharacterInfoControl.I.ChaGrade;

    protected override void Awake()
    {
        CloseBy("btn_close", "img_mask");
        Get<Text>("userName").Value = Player.PlayerNameId;
        Get<Text>("userGrade").Value = Grade.ToString();
        new UIRoleItem { RoleID = Player.AvatarId }.Instantiate(Get("avatar").Transform);
        ShowFriends();
    }

    async void ShowFriends()
    {
        await Ranking.SendRankData(ListName, Grade, Player.PlayerNameId, Player.AvatarId);
        // The player's grade is sent first, so that this answer can already include it. A missing
        // answer counts as an empty list.
        var friends = (await Ranking.GetRankData(ListName, MaxRows))?.list ?? [];
        // The window can be closed during the requests, and then its objects must not be touched.
        if (m_isDispose)
            return;
        Get("waiting").SetActive(false);
        // A ranking that contains only the player counts as empty.
        var isAlone = friends.TrueForAll(static friend => friend.ext.uid == Ranking.Uid);
        // Also true for an empty list, because TrueForAll finds no other player there.
        Get("empty").SetActive(isAlone);
        Get("rankObj").SetActive(!isAlone);
        foreach (var (i, friend) in friends.Index())
        {
            var isPlayer = friend.ext.uid == Ranking.Uid;
            // Places count from 1 in the order of the answer; nothing is sorted here.
            var row = new StackRankItem(i + 1, new(friend.ext.nick, friend.score, friend.ext.avatar, isPlayer), RecordText);
            row.Instantiate(Get("rank_slot"), Get("Content").Transform);
            row.gameObject.SetActive(true);
        }
    }
}
