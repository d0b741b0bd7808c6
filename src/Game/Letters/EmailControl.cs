namespace Zoqa.Letters;

/// <summary>The player's letter box. Without a server, the game itself writes letters from guests.</summary>
public sealed class EmailControl : ControlBase<EmailControl>
{
    /// <summary>
    /// The events after which the letters are checked, because the player may have signed in with another account.
    /// </summary>
    static readonly string[] loginEvents = [GlobalEventType.OnEnterGame, GlobalEventType.RefreshGoogleLoginState];

    EmailManager manager = new();
    MailService? service;
    float secondsSinceCheck;
    bool isOpen, isAsking, isSynchronized, isPaused;

    /// <summary>All letters that can be shown, newest first.</summary>
    public List<EmailData> Letters => [.. manager.data.Datas.Where(static mail => mail.IsKnown)
        .OrderByDescending(static mail => mail.timeCreated).ThenBy(static mail => mail.id)];

    /// <summary>
    /// The player's ID for the mail service; empty if there is no service. It must never be logged, because it gives access to
    /// the player's data.
    /// </summary>
    public string UserID => service?.User ?? "";

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        foreach (var loginEvent in loginEvents)
            MsgDispatcher.AddEventListener(loginEvent, OnEnterGame);
        Home.AddFuncEntry(new(DynamicBtn.EmailItem, static () => Home.Open<EmailUI>())
        {
            HasContent = () => Letters.Count > 0,
            HasNews = () => manager.data.Datas.Exists(static mail => mail is { IsNew: true, IsKnown: true }),
        });
    }

    public override void OnDispose()
    {
        foreach (var loginEvent in loginEvents)
            MsgDispatcher.RemoveEventListener(loginEvent, OnEnterGame);
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (!isOpen || isAsking || isPaused || (secondsSinceCheck += elapsed) < Settings.EmailInterval)
            return;
        secondsSinceCheck = 0;
        CheckLetters();
    }

    /// <summary>Stops checking for new letters while the player reads.</summary>
    public void PauseGetNewTimer() => isPaused = true;

    public void ContinueGetNewTimer() => isPaused = false;

    public void SetEmailReadState(EmailData mail)
    {
        manager.Save(ref mail.state, 1);
        EmailManager.SendReport(Report.mail_check, mail.id);
        if (mail.id > 0)
            service?.MarkRead(mail.id);
    }

    void OnEnterGame(object[] args)
    {
        var tag = new ZoqaMailTagParam().ReadConfig();
        isOpen = tag.isOpen;
        isSynchronized = false;
        service = isOpen && HttpManager.Server != null ? new(tag.emailTag) : null;
        if (isOpen)
            CheckLetters();
    }

    /// <summary>Checks for new letters, and deletes the oldest ones if there are too many.</summary>
    async void CheckLetters()
    {
        isAsking = true;
        try
        {
            manager.Add(service == null ? OwnLetters.Write() : await Fetch(service));
            if (manager.DeleteOverMails().FindAll(static letter => letter > 0) is { Count: > 0 } old)
                service?.Remove(old);
        }
        finally
        {
            isAsking = false;
        }
    }

    /// <summary>
    /// Returns the new letters from the server. The first call also compares all letters, because the player may have read some
    /// on another computer. Answers for an account that has signed out since then are ignored.
    /// </summary>
    async Task<List<EmailData>> Fetch(MailService service)
    {
        if (!isSynchronized && await service.GetAll() is { } all && service == this.service)
        {
            manager.TakeOver(all);
            isSynchronized = true;
        }
        return await service.GetNew() is { } letters && service == this.service ? letters : [];
    }
}
