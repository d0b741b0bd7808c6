namespace GameFrame;

/// <summary>Animation for opening or closing a screen. With <see cref="Customize"/>, the screen provides its own.</summary>
public enum EUIAnim { None, FadeIn, FadeOut, ScaleIn, ScaleOut, Customize }
