namespace Zoqa.Play.People;

/// <summary>What a player can do on the board.</summary>
enum Deed { Move, Throw, Buy, Deal, Magnet, Arrange, Wait }

/// <param name="From">The box to take from, or to buy.</param>
readonly record struct Choice(Deed Deed, int From = -1, int To = -1);
