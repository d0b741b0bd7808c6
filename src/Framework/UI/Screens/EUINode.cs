namespace GameFrame;

/// <summary>The layers for screens, from back to front. Each is an object of the same name in the template "UI/UIRoot".</summary>
public enum EUINode { UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, UIMessage }
