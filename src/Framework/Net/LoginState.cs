namespace GameFrame;

/// <summary>Where a login is. The message <see cref="GlobalEventType.LoginProgress"/> tells each, for whoever waits.</summary>
public enum LoginState { Idle, CheckServerConnection, LoginServer, LoginSynData, CutoverLoginSynData, LoginSuccess }
