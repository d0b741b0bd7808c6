namespace GameFrame;

/// <summary>The layers of screens, from back to front. Each is a node of the same name in the template "UI/UIRoot".</summary>
public enum EUINode { UIMain, UIWindow, UIPopup, UITip, UIAlert, UIStory, UIMessage }
