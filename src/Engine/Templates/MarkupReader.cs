using System.Xml;
using System.Xml.Linq;

namespace Zoqa.Engine.Templates;

/// <summary>Reads hand-written XML files of one kind. Collects all mistakes instead of stopping at the first.</summary>
public abstract class MarkupReader<T>(string name) where T : class
{
    readonly List<MarkupProblem> problems = [];

    public string Name { get; } = name;

    public IReadOnlyList<MarkupProblem> Problems => problems;

    /// <summary>Reads everything that is valid. Returns the placeholder if nothing is.</summary>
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

    /// <summary>Reads an attribute. Adds a <see cref="FormatException"/> to the <see cref="Problems"/>.</summary>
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
