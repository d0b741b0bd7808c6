namespace Zoqa.Config;

/// <summary>Where the journey begins; 0 in a saved record means not decided yet.</summary>
public enum MapStartType { None = 1, Jan, US }
