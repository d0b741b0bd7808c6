using System.Xml;
using System.Xml.Linq;

namespace Zoqa.Engine.Templates;

/// <summary>Reads a kind of XML file that people write, and gathers all mistakes at once.</summary>
public abstract class MarkupReader<T>(string name) where T : class
{
    readonly List<MarkupProblem> problems = [];

    public string Name { get; } = name;

    public IReadOnlyList<MarkupProblem> Problems => problems;

    /// <summary>What could be understood; the placeholder at worst.</summary>
    public T Read(string xml)
    {
        try
        {
            return Read(XDocument.Parse(xml, LoadOptions.SetLineInfo).Root!) ?? Placeholder;
        }
        catch (XmlException error)
        {
            problems.Add(new(error.LineNumber, error.Message));
            return Placeholder;
        }
    }

    protected abstract T Placeholder { get; }

    protected abstract T? Read(XElement root);

    /// <summary>A <see cref="FormatException"/> in here becomes a problem of this attribute.</summary>
    protected void Guard(XAttribute attribute, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException error)
        {
            Report(attribute, $"{attribute.Name}: {error.Message}");
        }
    }

    protected void Report(IXmlLineInfo where, string message) => problems.Add(new(where.LineNumber, message));
}

public readonly record struct MarkupProblem(int Line, string Message);
