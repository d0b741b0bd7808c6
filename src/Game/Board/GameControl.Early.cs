using Zoqa.Engine;

namespace Zoqa.Board;

/// <summary>What a quick player asks for while cards are still on their way. It is done as soon as they have arrived.</summary>
public sealed partial class GameControl
{
    /// <summary>Sooner after a move another tap there is the second half of a double click.</summary>
    const double DoubleClickSeconds = 0.2;

    Box? touchedEarly;
    bool isDealWanted, hasDealt;
    double movedAt;

    /// <summary>What new cards come to lie on is no longer what was touched.</summary>
    void TouchLater(int index) =>
        touchedEarly = hasDealt || BoxControl.IsCommitBox(index) || Time.Now - movedAt < DoubleClickSeconds ? null : boxes[index];

    void DealLater() => isDealWanted = !hasDealt && !Level.IsEnding && !PropControl.I.ItemIsUsing;

    /// <summary>The player has gone on with something else.</summary>
    void ForgetEarly() => (touchedEarly, isDealWanted) = (null, false);

    void CatchUp()
    {
        if (touchedEarly is { } box && box.AllCardIsWaitMove())
        {
            ForgetEarly();
            Tap(box);
        }
        else if (isDealWanted && CheckCanUseProp())
            PutCards();
    }
}
