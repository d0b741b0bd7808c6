using Zoqa.Engine;

namespace Zoqa.LevelUI;

/// <summary>A place on a screen where a customer can be seen; empty at first.</summary>
/// <param name="isAlive">Whoever is there moves a little.</param>
public sealed class RolePlace(GameObject place, bool isAlive = false)
{
    UIRoleItem? role;

    public void Show(int id, UIRoleItemState mood = UIRoleItemState.Idel)
    {
        if (role != null && (role.RoleID, role.state) == (id, mood))
            return;
        var isNew = role == null;
        role ??= new() { IsAlive = isAlive };
        (role.RoleID, role.state) = (id, mood);
        if (isNew)
            role.Instantiate(place.Transform);
        else
            role.RefreshRoleID();
    }
}
