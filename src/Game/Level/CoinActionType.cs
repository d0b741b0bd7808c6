namespace Zoqa.Level;

/// <summary>The reason why the coin counter changes.</summary>
public enum CoinActionType { NorMalFresh, ComOneOderFresh, UpGradeFresh, CollectiongFresh }
