using System.Collections;

namespace GameFrame;

/// <summary>Logs the player in. Without a server the first attempt ends at once, and everything is saved on this device.</summary>
public sealed class LoginControl : ControlBase<LoginControl>
{
    /// <summary>The player has an account here.</summary>
    public bool isLoginSuc { get; private set; }

    /// <summary>The first attempt is over, well or badly.</summary>
    public bool isLoginComplete { get; private set; }

    /// <summary>Goes on when the first attempt is over.</summary>
    public void InitUserNetModule(Action afterLoginCom)
    {
        CLog.Log(LogTAG.Login, "初始化用户网络模块");
        UpdateManager.Instance.StartRoutine(Attempt());

        IEnumerator Attempt()
        {
            yield return null;
            isLoginComplete = true;
            CLog.Log(LogTAG.Login, "Login:App没网");
            afterLoginCom();
        }
    }
}
