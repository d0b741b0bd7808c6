using Zoqa.Engine;

namespace Zoqa.Letters;

/// <summary>The stamp of a letter, with the face of the guest who wrote it.</summary>
sealed class Stamp(GameObject view, GameObject writer)
{
    readonly GuestPicture face = new(writer);

    public void Show(EmailData mail)
    {
        view.SetActive(mail.Guest > 0);
        if (mail.Guest > 0)
            face.Show(mail.Guest, UIRoleItemState.Happy);
    }
}
