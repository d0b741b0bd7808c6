using System.Globalization;
using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>Names and values. What is live is read anew while it is seen. A tap shows a long value and copies it.</summary>
sealed class FactPage(Func<IEnumerable<Fact>> read, bool isLive) : ToolListPage<Fact, ToolFactItem>
{
    const float Interval = 0.5f;

    float age;

    public override void OnUpdate(float elapseSeconds, float realElapseSeconds)
    {
        age += realElapseSeconds;
        if (isLive && age >= Interval)
            Refresh();
    }

    public override void Refresh()
    {
        age = 0;
        var count = Rows.datas.Count;
        Fill();
        if (count == Rows.datas.Count)
            Rows.RefreshSoft();
        else
            Rows.UpdateList();
    }

    protected override IEnumerable<Fact> Read() => read().Where(fact => IsWanted(fact.Name, fact.Value));

    protected override void Choose(Fact fact)
    {
        if (fact.Tapped == null)
        {
            Platform.ClipboardText = fact.Value;
            Window.Say(fact.Value);
        }
        else if (fact.Tapped() is { } refusal)
            Window.Say(refusal);
        else
            Window.Hide();
    }
}

/// <param name="Tapped">Does something else than copying the value.</param>
sealed record Fact(string Name, string Value, Func<string?>? Tapped = null)
{
    public Fact(string name, object? value) : this(name, Convert.ToString(value, CultureInfo.InvariantCulture) ?? "") { }
}
