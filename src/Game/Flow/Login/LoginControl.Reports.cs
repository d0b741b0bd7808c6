namespace Zoqa.Flow;

/// <summary>What reports say of logins.</summary>
public sealed partial class LoginControl
{
    /// <summary>Kinds of a login.</summary>
    const int ChangeOfAccount = 0, FirstLogin = 1;

    /// <summary>Of the latest login: the player's number, and why it has failed. Empty where there is nothing to say.</summary>
    string uid = "", failure = "";

    static void Report(Report report, ReportRecord? record = null) => ReportManager.Send(report, record ?? new());

    void ReportPlayer(Report report, ReportRecord? record = null)
    {
        record ??= new();
        record.login_uid = uid;
        Report(report, record);
    }

    /// <param name="login">Null when the server has not let him in.</param>
    void ReportServer(ResponseLoginInfo? login)
    {
        uid = $"{login?.uid ?? 0}";
        ReportPlayer(GameFrame.Report.login_server, new()
        {
            login_result = login == null ? 0 : 1, login_isnewplayer = login is { isNewPlayer: true } ? 1 : 0, login_isnewdevice = login is { isNewDevice: true } ? 1 : 0,
        });
        if (login is { isNewPlayer: true })
            ReportPlayer(GameFrame.Report.login_register);
    }

    /// <summary>That the server is out of reach is no failure of a login.</summary>
    void ReportFailure()
    {
        if (failure != "")
            ReportPlayer(GameFrame.Report.login_fail, new() { login_errormsg = failure });
    }
}
