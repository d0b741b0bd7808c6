/*
 * Decodes the bytes of a bundled template as UTF-8 and has a TemplateReader build the Template,
 * loading each included template from the same store.
 */
using System.Text;
using Zoqa.Engine.Assets;

namespace Zoqa.Engine.Templates;

/// <summary>Templates as bundles keep them: the text that people write.</summary>
public sealed class TemplateAssets() : AssetReader("template", typeof(Template))
{
    public override object Read(AssetData data)
    {
        var reader = new TemplateReader(data.Name, path => data.Store.Load<Template>(AssetPath.Template(path)));
        var template = reader.Read(Encoding.UTF8.GetString(data.ReadAll()));
        // Problems do not fail the load: they are logged and the template is returned.
        foreach (var (line, message) in reader.Problems)
            Log.Error($"Template '{data.Name}', line {line}: {message}");
        return template;
    }

    public override object Placeholder(string name) => Template.Empty(name);
}
