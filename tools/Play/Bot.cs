using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;
using Zoqa.LevelUI;
using Zoqa.Play.People;
using Zoqa.MainMenu;

namespace Zoqa.Play;

/// <summary>A player of the main board who acts through taps only, and does not wait for cards that still fly.</summary>
sealed class Bot(Player player)
{
    /// <summary>As long as nothing else helps he waits; a game that stands still for longer has a fault.</summary>
    const float PatienceInSeconds = 900;

    /// <summary>What pop-ups want to hear: go on, collect, and help where it is needed.</summary>
    static readonly string[] answers =
        ["GetCoinNormal", "reveiveCityBtn", "reveiveMilkBtn", "reveiveCoinBtn", "UseBtnAD", "clearBtn", "AddFoodBtn", "texDesc", "startGameBtn"];

    static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    /// <summary>Plays until the city is cleared, or for some seconds. Null, or what went wrong.</summary>
    public string? Play(float seconds, bool untilCleared)
    {
        var city = City;
        var (end, lastMove) = (Time.RealNow + seconds, Time.RealNow);
        for (var before = Standing; Time.RealNow < end && !(untilCleared && City != city);)
        {
            if (!Act())
                player.Live(0.1f);
            if (before != Standing)
                (before, lastMove) = (Standing, Time.RealNow);
            if (Time.RealNow - lastMove > PatienceInSeconds)
                return "nothing can be done any more";
        }
        return untilCleared && City == city ? "the city was not cleared in time" : null;
    }

    /// <summary>The last city stays where the player is, but it can be passed too.</summary>
    static (int, bool) City => (CharacterInfoControl.I.ChaLevel, LevelControl.I.IsPassAllLevel);

    /// <summary>Changes with everything that brings the game forward.</summary>
    static (int Cards, int Supply, long Coins, float Experience) Standing =>
        (Boxes.Sum(static box => box.CardIDs.Count), LevelControl.I.WaitCardNum, CharacterInfoControl.I.ChaCoin, CharacterInfoControl.I.ChaEx);

    /// <summary>One thing that a player would do now; false when there is none.</summary>
    bool Act()
    {
        if (StartUICtrl.I.CheckComPop)
            return player.Tap("StartGameBtn") == null;
        if (!MainLevelPlayUICtrl.I.popUITool.CheckComPop())
            return Array.Exists(answers, answer => player.Tap(answer) == null);
        if (GameControl.I is not { } board || !board.CheckCanOperaCards())
            return false;
        if (MoveAdvice.Best() is var (from, to))
            return Tap(board, from) && Tap(board, to);
        if (Skill.Affordable() is { } locked)
            return Tap(board, locked);
        if (!LevelModelChangeCtrl.I.Current.HasRoom() && MoveAdvice.ForBin() is { } useless)
            return Tap(board, useless) && player.Tap("gartbage") == null;
        return player.Tap("foodTransportBtn") == null || player.Tap("btnAddWaitCard") == null;
    }

    bool Tap(GameControl board, int box) => player.Tap(board.Boxes[box].GameObject) == null;
}
