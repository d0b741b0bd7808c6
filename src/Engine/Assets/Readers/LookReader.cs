using System.Text;
using Zoqa.Engine.Drawing;

namespace Zoqa.Engine.Assets;

/// <summary>Reads looks, which are stored as the text that <see cref="Look.Parse"/> understands.</summary>
sealed class LookReader() : AssetReader("look", typeof(Look))
{
    public override object Read(AssetData data) => Look.Parse(Encoding.UTF8.GetString(data.ReadAll()).Trim());

    public override object Placeholder(string name) => Look.Grey;
}
