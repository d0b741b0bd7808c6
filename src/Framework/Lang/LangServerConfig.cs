namespace GameFrame;

/// <summary>A text from outside the game.</summary>
public sealed class LangServerConfig : BasicLanguageRow<string>;

/// <summary>Names of images that contain text, from outside the game.</summary>
public sealed class LangImageServerConfig : BasicLanguageRow<string[]>;
