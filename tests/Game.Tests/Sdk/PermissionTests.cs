/*
 * Checks when and in which order PermissionMgr asks for the tracking and notification permissions.
 * The Device supplies the due times and lists each request in Asked. Dispose clears the
 * permissions because PermissionMgr keeps them in static state.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Sdk;

public sealed class PermissionTests : SavedDataTest
{
    readonly object before = SdkBridge.Services;

    public override void Dispose()
    {
        PermissionMgr.ClearPermissions();
        SdkBridge.Services = before;
        base.Dispose();
    }

    /// <summary>
    /// If both permissions are due, the one for adverts comes first. The one for notifications is requested only once. If its
    /// time is invalid, the time from an earlier run applies.
    /// </summary>
    [Theory]
    [InlineData("", "", 1, 0, "notes")]
    [InlineData("3_120", "", 2, 120, "")]
    [InlineData("3_120", "", 3, 119, "")]
    [InlineData("3_120", "", 3, 120, "notes")]
    [InlineData("soon", "2_0", 2, 0, "adverts notes")]
    public void Permission_is_requested_when_it_is_due(string notes, string adverts, int visits, float seconds, string asked)
    {
        var device = new Device(notes, adverts);
        SdkBridge.Services = device;
        // This is the time from an earlier run. In the row with "soon" it makes notifications due
        // at visit 2 after 0 seconds.
        GlobalData.NoticeTouchtime = "2_0";
        // Nothing is defined yet, so this call must ask for nothing. The three calls below show
        // that a request is not repeated.
        PermissionMgr.TryRequestPermission(visits, seconds);
        PermissionMgr.DefineRequestPermission(PermissionType.Push);
        PermissionMgr.DefineRequestPermission(PermissionType.IDFA);
        for (var i = 0; i < 3; i++)
            PermissionMgr.TryRequestPermission(visits, seconds);
        Assert.Equal(asked, string.Join(' ', device.Asked));
    }

    sealed class Device(string notes, string adverts)
    {
        public List<string> Asked { get; } = [];

        public string getOnlineConfigParams(string name) => name == "Notice_touchtime" ? notes : adverts;

        public int getATTrackStateStatic() => Asked.Contains("adverts") ? 1 : -1;

        /// <summary>
        /// Stays 0 even after the request, so only PermissionMgr itself can prevent a second one.
        /// </summary>
        public int isAllowedUserNotificationStatic() => 0;

        public void showAllowedUserATTrackStatic() => Asked.Add("adverts");

        public void showAllowedUserNotificationStatic() => Asked.Add("notes");
    }
}
