namespace Zoqa.Play.People;

/// <summary>The kinds of action that a player can take on the board.</summary>
enum ActionKind { Move, Throw, Buy, Deal, Magnet, Arrange, Wait }

/// <summary>An action that a player has chosen.</summary>
/// <param name="From">Number of the slot to take cards from, or to buy.</param>
/// <param name="To">Number of the slot to put them into.</param>
readonly record struct Choice(ActionKind Kind, int From = -1, int To = -1);
