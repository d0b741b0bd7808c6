namespace GameFrame;

/// <summary>How a screen comes or goes; with <see cref="Customize"/> it brings its own way.</summary>
public enum EUIAnim { None, FadeIn, FadeOut, ScaleIn, ScaleOut, Customize }
