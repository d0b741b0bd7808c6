namespace Zoqa.Board;

/// <summary>The pictures of the trays: on the board, and before the customers.</summary>
public enum TrayPart { Board = 1, BoardLocked, Order, OrderLocked }
