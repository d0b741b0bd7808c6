namespace Zoqa.Level;

/// <summary>Why the counter of the coins changes.</summary>
public enum CoinActionType { NorMalFresh, ComOneOderFresh, UpGradeFresh, CollectiongFresh }
