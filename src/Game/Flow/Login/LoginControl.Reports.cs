namespace Zoqa.Flow;

// Reports about logins.
public sealed partial class LoginControl
{
    /// <summary>Types of a login in reports.</summary>
    const int ChangeOfAccount = 0, FirstLogin = 1;

    /// <summary>Number of the player and reason for the failure, both of the latest login. Empty if unknown.</summary>
    string uid = "", failure = "";

    static void SendReport(Report report, ReportRecord? record = null) => ReportManager.Send(report, record ?? new());

    void ReportPlayer(Report report, ReportRecord? record = null)
    {
        record ??= new();
        record.login_uid = uid;
        SendReport(report, record);
    }

    /// <param name="login">Answer of the server; null if the login has failed.</param>
    void ReportServer(ResponseLoginInfo? login)
    {
        uid = $"{login?.uid ?? 0}";
        ReportPlayer(Report.login_server, new()
        {
            login_result = login == null ? 0 : 1,
            login_isnewplayer = login is { isNewPlayer: true } ? 1 : 0,
            login_isnewdevice = login is { isNewDevice: true } ? 1 : 0,
        });
        if (login is { isNewPlayer: true })
            ReportPlayer(Report.login_register);
    }

    /// <summary>Reports why the login has failed. An unreachable server does not count as a failure.</summary>
    void ReportFailure()
    {
        if (failure != "")
            ReportPlayer(Report.login_fail, new() { login_errormsg = failure });
    }
}
