using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>A row in the ranking by the tallest tower, or in a similar one.</summary>
/// <param name="recordText">The key of the text that contains the record.</param>
public sealed class StackRankItem(int rank, StackRankItemData data, string recordText = LangKeyConst.StackRecord) : BaseItem
{
    /// <summary>The colours of the row and of the ring around the face, for the first three places and for all others.</summary>
    static readonly (Color Line, Color Ring)[] looks =
    [
        (Color.Parse("#FFD477"), Color.Parse("#D6D856")),
        (Color.Parse("#DAEEE3"), Color.Parse("#74B9C6")),
        (Color.Parse("#FFD6B5"), Color.Parse("#ED9362")),
        (Color.Parse("#F2DEC0"), Color.Parse("#ED9362")),
    ];

    protected override void Awake()
    {
        var (line, ring) = looks[Math.Min(rank, looks.Length) - 1];
        Get<Image>("root").Color = line;
        Get<Image>("img_head").Color = ring;
        for (var place = 1; place < looks.Length; place++)
            Get($"img_rank{place}").SetActive(place == rank);
        Get("txt_rank").SetActive(rank >= looks.Length);
        Get<Text>("txt_rank").Value = rank.ToString();
        Get<Text>("txt_name").Value = data.name;
        Get<Text>("txt_record").SetLang(recordText, data.record);
        new UIRoleItem { RoleID = data.avatarId }.Instantiate(Get("role_slot").Transform);
    }
}
