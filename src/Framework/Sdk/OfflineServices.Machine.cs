using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>What is known of this machine, and of how the game came to it.</summary>
public partial class OfflineServices
{
    const string Starts = "starts", LastStart = "last-start", NewestVersion = "version", VersionBefore = "version-before";

    string lastLaunch = "";
    bool isFirstStart;

    /// <summary>The game begins: notes when, and with which version.</summary>
    public void engineGameStart()
    {
        Prefs.Set(Starts, $"{getStartNum() + 1}");
        lastLaunch = Prefs.Get(LastStart);
        Prefs.Set(LastStart, TimeHelper.Now.ToString("s", CultureInfo.InvariantCulture));
        isFirstStart = Prefs.Get(NewestVersion) != Version;
        if (isFirstStart)
            Prefs.Set(VersionBefore, Prefs.Get(NewestVersion));
        Prefs.Set(NewestVersion, Version);
    }

    public int getStartNum() => int.TryParse(Prefs.Get(Starts), CultureInfo.InvariantCulture, out var starts) ? starts : 0;

    /// <summary>The start before this one, on the player's clock; empty at the first.</summary>
    public string getAppLastLaunchTimeStatic() => lastLaunch;

    /// <summary>This version has not been here before.</summary>
    public bool isFirstStartVer() => isFirstStart;

    /// <summary>Empty until the game was updated.</summary>
    public string getPreviousVersion() => Prefs.Get(VersionBefore);

    public string getPhoneInfo() => $"{RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}";

    /// <summary>Two letters, by the system's language; empty when nobody knows.</summary>
    public string getOsCountryCode() => Platform.Language.Split('-') is [_, .., { Length: 2 } country] ? country : "";

    /// <summary>"wifi", "ethernet", or empty without any.</summary>
    public virtual string getNetworkTypeStatic()
    {
        try
        {
            var way = Array.Find(NetworkInterface.GetAllNetworkInterfaces(), static way => way is { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback });
            return way == null ? "" : way.NetworkInterfaceType == NetworkInterfaceType.Wireless80211 ? "wifi" : "ethernet";
        }
        catch (NetworkInformationException)
        {
            return "";
        }
    }

    /// <summary>The player may change the system.</summary>
    public bool isRootSystem() => Environment.IsPrivilegedProcess;

    /// <summary>In megabytes, where the player's things are.</summary>
    public int getSDAvailableSizeStatic() => (int)(new DriveInfo(Path.GetFullPath(Platform.UserFolder)).AvailableFreeSpace >> 20);
}
