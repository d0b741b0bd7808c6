namespace Zoqa.Letters;

/// <summary>A letter of the player, as the server sends it and as it is saved.</summary>
public sealed class EmailData
{
    /// <summary>More signs than anybody reads. A text without any end would keep the game busy for minutes.</summary>
    const int LongestTitle = 100, LongestBody = 5000;

    public string? attachment;

    /// <summary>With the title, for a letter that stands in no table.</summary>
    public string? body;

    /// <summary>The row of the table that holds the letter; below 1 for none.</summary>
    public int form;

    /// <summary>Below 0 for one that came without a server.</summary>
    public long id;

    /// <summary>1 once it was read.</summary>
    public int state;
    public long timeCreated;
    public long timeExpired;
    public string? title;

    internal bool IsNew => state == 0;

    /// <summary>Null for a letter that says everything itself.</summary>
    EmailConfig? Row => ConfigMgr.Instance.dicEmail.GetValueOrDefault(form);

    /// <summary>An older game may not know a letter that the server sends.</summary>
    internal bool IsKnown => form < 1 || Row != null;

    internal string Title => Row?.title.Value ?? title ?? "";

    internal string Body => Row?.body.Value ?? body ?? "";

    /// <summary>Who has written it; 0 for none.</summary>
    internal int Guest => Row?.guest ?? 0;

    /// <summary>What is too long ends early.</summary>
    internal void FitOnPaper() => (title, body) = (Begin(title, LongestTitle), Begin(body, LongestBody));

    static string Begin(string? text, int most) => text == null || text.Length <= most ? text ?? "" : text[..(char.IsHighSurrogate(text[most - 1]) ? most - 1 : most)];
}

public sealed class EmailTotalData
{
    public List<EmailData> Datas = [];
}

/// <summary>The player's letters. They stay on this device.</summary>
[ModelRegister(ModelRegister.Game, false)]
public sealed class EmailManager : DataManager<EmailTotalData>
{
    protected override bool IsCompressed => false;

    /// <param name="letters">Those that the player has already stay as they are.</param>
    public void Add(IEnumerable<EmailData> letters)
    {
        var known = data.Datas.Select(static mail => mail.id).ToHashSet();
        var added = letters.Where(mail => known.Add(mail.id)).ToList();
        if (added.Count == 0)
            return;
        added.ForEach(static mail => mail.FitOnPaper());
        data.Datas.AddRange(added);
        added.ForEach(static mail => Report(GameFrame.Report.mail_receive, mail.id));
        Save();
    }

    /// <summary>Letters from the server that it no longer has are gone, and what was read anywhere is read here.</summary>
    public void TakeOver(List<EmailData> sent)
    {
        var there = sent.DistinctBy(static mail => mail.id).ToDictionary(static mail => mail.id);
        data.Datas.RemoveAll(mail => mail.id > 0 && !there.ContainsKey(mail.id));
        foreach (var mail in data.Datas)
            if (there.GetValueOrDefault(mail.id) is { IsNew: false } read)
                mail.state = read.state;
        Add(sent);
        Save();
    }

    /// <summary>Throws the oldest letters away when there are too many.</summary>
    /// <returns>Their numbers.</returns>
    public List<long> DeleteOverMails()
    {
        var (letters, most) = (data.Datas, ConfigMgr.Instance.settingConfig.EmailLimit);
        if (most < 1 || letters.Count <= most)
            return [];
        letters.Sort(static (a, b) => a.timeCreated.CompareTo(b.timeCreated));
        List<long> old = [.. letters[..^most].Select(static mail => mail.id)];
        letters.RemoveRange(0, old.Count);
        old.ForEach(static letter => Report(GameFrame.Report.mail_delete, letter));
        Save();
        return old;
    }

    internal static void Report(Report report, long letter) => ReportManager.Send(report, new() { mail_id = $"{letter}" });
}
