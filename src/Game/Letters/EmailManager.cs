namespace Zoqa.Letters;

/// <summary>A letter to the player, as the server sends it and as it is saved.</summary>
public sealed class EmailData
{
    /// <summary>
    /// Maximum number of characters. Without a limit, an endless text from the server would block the game for minutes.
    /// </summary>
    const int MaxTitleLength = 100, MaxBodyLength = 5000;

    public string? attachment;

    /// <summary>The text of a letter that has no row in the table, like <see cref="title"/>.</summary>
    public string? body;

    /// <summary>Number of the letter's row in the table; below 1 if it has none.</summary>
    public int form;

    /// <summary>The letter's ID; below 0 if it does not come from a server.</summary>
    public long id;

    /// <summary>1 if the player has read the letter; otherwise 0.</summary>
    public int state;
    public long timeCreated;
    public long timeExpired;
    public string? title;

    internal bool IsNew => state == 0;

    /// <summary>The letter's row in the table; null if the letter contains its own text.</summary>
    EmailConfig? Row => Tables.dicEmail.GetValueOrDefault(form);

    /// <summary>
    /// Whether the game can show the letter. It cannot if the server refers to a row that this version of the table lacks.
    /// </summary>
    internal bool IsKnown => form < 1 || Row != null;

    internal string Title => Row?.title.Value ?? title ?? "";

    internal string Body => Row?.body.Value ?? body ?? "";

    /// <summary>Number of the guest who wrote the letter; 0 if there is none.</summary>
    internal int Guest => Row?.guest ?? 0;

    /// <summary>Shortens texts that are too long.</summary>
    internal void Shorten()
    {
        title = Truncate(title, MaxTitleLength);
        body = Truncate(body, MaxBodyLength);
    }

    static string Truncate(string? text, int max)
    {
        if (text == null || text.Length <= max)
            return text ?? "";
        // An emoji consists of two characters, which must not be separated.
        return text[..(char.IsHighSurrogate(text[max - 1]) ? max - 1 : max)];
    }
}

public sealed class EmailTotalData
{
    public List<EmailData> Datas = [];
}

/// <summary>The player's letters. They are saved on this device only.</summary>
[ModelRegister(ModelRegister.Game, false)]
public sealed class EmailManager : DataManager<EmailTotalData>
{
    protected override bool IsCompressed => false;

    /// <summary>Adds new letters. Those that the player already has are ignored.</summary>
    public void Add(IEnumerable<EmailData> letters)
    {
        var known = data.Datas.Select(static mail => mail.id).ToHashSet();
        var added = letters.Where(mail => known.Add(mail.id)).ToList();
        if (added.Count == 0)
            return;
        added.ForEach(static mail => mail.Shorten());
        data.Datas.AddRange(added);
        added.ForEach(static mail => SendReport(Report.mail_receive, mail.id));
        Save();
    }

    /// <summary>
    /// Takes over the state of the server: removes letters that the server no longer has, and marks those that were read on
    /// another device.
    /// </summary>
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

    /// <summary>Deletes the oldest letters if there are too many.</summary>
    /// <returns>The IDs of the deleted letters.</returns>
    public List<long> DeleteOverMails()
    {
        var letters = data.Datas;
        var max = Settings.EmailLimit;
        if (max < 1 || letters.Count <= max)
            return [];
        letters.Sort(static (a, b) => a.timeCreated.CompareTo(b.timeCreated));
        List<long> old = [.. letters[..^max].Select(static mail => mail.id)];
        letters.RemoveRange(0, old.Count);
        old.ForEach(static letter => SendReport(Report.mail_delete, letter));
        Save();
        return old;
    }

    internal static void SendReport(Report report, long letter) => ReportManager.Send(report, new() { mail_id = $"{letter}" });
}
