namespace Zoqa.Letters;

/// <summary>The player's letter box.</summary>
public sealed class EmailControl : ControlBase<EmailControl>
{
    EmailManager manager = new();
    float sinceLook;
    bool isOpen;

    /// <summary>The newest first.</summary>
    public List<EmailData> Letters => [.. manager.data.Datas.Where(static mail => mail.IsKnown)
        .OrderByDescending(static mail => mail.timeCreated).ThenByDescending(static mail => mail.id)];

    public override void OnInit()
    {
        manager = DataManagerPool.Instance.GetModel<EmailManager>() ?? manager;
        MsgDispatcher.AddEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        StartUICtrl.I.AddStartUIDoor<EmailUI>(StartUIPopType.EmailUI);
        StartUICtrl.I.AddFuncEntry(new(DynamicBtn.EmailItem, static () => StartUICtrl.I.Open(StartUIPopType.EmailUI))
        {
            IsOpen = () => isOpen,
            HasNews = () => manager.data.Datas.Exists(static mail => mail is { IsNew: true, IsKnown: true }),
        });
    }

    public override void OnDispose()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.OnEnterGame, OnEnterGame);
        base.OnDispose();
    }

    public override void Updata(float elapsed, float realElapsed)
    {
        if (!isOpen || (sinceLook += elapsed) < ConfigMgr.Instance.settingConfig.EmailInterval)
            return;
        sinceLook = 0;
        Look();
    }

    public void SetEmailReadState(EmailData mail) => manager.Save(ref mail.state, 1);

    void OnEnterGame(object[] args)
    {
        isOpen = new ZoqaMailTagParam().ReadConfig().isOpen;
        if (isOpen)
            Look();
    }

    /// <summary>Whether somebody has written.</summary>
    void Look()
    {
        foreach (var mail in OwnLetters.Write())
            manager.AddMail(mail);
        manager.DeleteOverMails();
    }
}
