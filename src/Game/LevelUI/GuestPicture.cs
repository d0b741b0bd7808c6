using Zoqa.Engine;

namespace Zoqa.LevelUI;

/// <summary>A place on a screen that can show a guest. It is empty at first.</summary>
/// <param name="isAnimated">Whether the guest breathes and blinks.</param>
public sealed class GuestPicture(GameObject place, bool isAnimated = false)
{
    UIRoleItem? role;

    public void Show(int id, UIRoleItemState mood = UIRoleItemState.Idel)
    {
        if (role != null && (role.RoleID, role.state) == (id, mood))
            return;
        var isNew = role == null;
        role ??= new() { IsAnimated = isAnimated };
        role.RoleID = id;
        role.state = mood;
        if (isNew)
            role.Instantiate(place.Transform);
        else
            role.RefreshRoleID();
    }
}
