namespace Zoqa.Letters;

/// <summary>The player's letter box. Without a server guests write by themselves.</summary>
public sealed class EmailControl : ControlBase<EmailControl>
{
    /// <summary>Who has signed in has other letters.</summary>
    static readonly string[] entries = [GlobalEventType.OnEnterGame, GlobalEventType.RefreshGoogleLoginState];

    EmailManager manager = new();
    MailService? service;
    float sinceLook;
    bool isOpen, isAsking, isCompared, isPaused;

    /// <summary>The newest first.</summary>
    public List<EmailData> Letters => [.. manager.data.Datas.Where(static mail => mail.IsKnown)
        .OrderByDescending(static mail => mail.timeCreated).ThenBy(static mail => mail.id)];

    /// <summary>By which the mail service knows the player; empty without one. Whoever has it opens his shop: it never shows in the log.</summary>
    public string UserID => service?.User ?? "";

    public override void OnInit()
    {
        manager = DataManagerPool.Saved(manager);
        foreach (var entry in entries)
            MsgDispatcher.AddEventListener(entry, OnEnterGame);
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.EmailItem, static () => StartUICtrl.I.Open<EmailUI>())
        {
            HasToShow = () => Letters.Count > 0,
            HasNews = () => manager.data.Datas.Exists(static mail => mail is { IsNew: true, IsKnown: true }),
        });
    }

    public override void OnDispose()
    {
        foreach (var entry in entries)
            MsgDispatcher.RemoveEventListener(entry, OnEnterGame);
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (!isOpen || isAsking || isPaused || (sinceLook += elapsed) < ConfigMgr.Instance.settingConfig.EmailInterval)
            return;
        sinceLook = 0;
        Look();
    }

    /// <summary>While the player reads, nobody asks for new letters.</summary>
    public void PauseGetNewTimer() => isPaused = true;

    public void ContinueGetNewTimer() => isPaused = false;

    public void SetEmailReadState(EmailData mail)
    {
        manager.Save(ref mail.state, 1);
        EmailManager.Report(Report.mail_check, mail.id);
        if (mail.id > 0)
            service?.Read(mail.id);
    }

    void OnEnterGame(object[] args)
    {
        var tag = new ZoqaMailTagParam().ReadConfig();
        (isOpen, isCompared) = (tag.isOpen, false);
        service = isOpen && HttpManager.Server != null ? new(tag.emailTag) : null;
        if (isOpen)
            Look();
    }

    /// <summary>Whether somebody has written.</summary>
    async void Look()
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

    /// <summary>The first time the whole box becomes as that on the server: somebody else may have played here. Letters of an account that he has left meanwhile are not his.</summary>
    async Task<List<EmailData>> Fetch(MailService service)
    {
        if (!isCompared && await service.Count() is { } count && (count > 0 ? await service.All(count) : []) is { } all && service == this.service)
        {
            manager.TakeOver(all);
            isCompared = true;
        }
        return await service.New() is { } letters && service == this.service ? letters : [];
    }
}
