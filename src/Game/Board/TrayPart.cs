namespace Zoqa.Board;

/// <summary>The kinds of trays that have their own pictures: for the board and for the seats, each open or locked.</summary>
public enum TrayPart { Board = 1, BoardLocked, Order, OrderLocked }
