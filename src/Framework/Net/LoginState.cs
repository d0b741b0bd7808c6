namespace GameFrame;

/// <summary>Step of a login. Each new step is sent as a <see cref="GlobalEventType.LoginProgress"/> message.</summary>
public enum LoginState { Idle, CheckServerConnection, LoginServer, LoginSynData, CutoverLoginSynData, LoginSuccess }
