using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>A page with names and values. A tap on a value shows it in full and copies it.</summary>
/// <param name="isLive">Whether to update the values while the page is open.</param>
sealed class FactPage(Func<IEnumerable<Fact>> read, bool isLive) : ToolListPage<Fact, ToolFactItem>
{
    const float SecondsBetweenRefreshes = 0.5f;

    float sinceRefresh;

    public override void OnUpdate(float elapseSeconds, float realElapseSeconds)
    {
        sinceRefresh += realElapseSeconds;
        if (isLive && sinceRefresh >= SecondsBetweenRefreshes)
            Refresh();
    }

    public override void Refresh()
    {
        sinceRefresh = 0;
        var count = Rows.datas.Count;
        Fill();
        if (count == Rows.datas.Count)
            Rows.RefreshSoft();
        else
            Rows.UpdateList();
    }

    protected override IEnumerable<Fact> Read() => read().Where(fact => Matches(fact.Name, fact.Value));

    protected override void Choose(Fact fact)
    {
        if (fact.Tapped == null)
        {
            Platform.ClipboardText = fact.Value;
            Window.ShowMessage(fact.Value);
        }
        else if (fact.Tapped() is { } refusal)
            Window.ShowMessage(refusal);
        else
            Window.Hide();
    }
}

/// <param name="Tapped">Called on a tap instead of copying the value. Returns null, or the reason why nothing was done.</param>
sealed record Fact(string Name, string Value, Func<string?>? Tapped = null)
{
    public Fact(string name, object? value) : this(name, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "") { }
}
