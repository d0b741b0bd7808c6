namespace Zoqa.Config;

/// <summary>Where the journey begins. 0 in saved data means that this is not decided yet.</summary>
public enum MapStartType { None = 1, Jan, US }
