using System.Globalization;
using System.Net.NetworkInformation;
using System.Runtime.InteropServices;
using Zoqa.Engine;

namespace GameFrame;

// Information about this computer, and about earlier starts of the game.
public partial class OfflineServices
{
    const string Starts = "starts", LastStart = "last-start", NewestVersion = "version", VersionBefore = "version-before";

    string lastLaunch = "";
    bool isFirstStart;

    /// <summary>Saves the time and the version of this start.</summary>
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

    /// <summary>Local time of the previous start; empty at the first one.</summary>
    public string getAppLastLaunchTimeStatic() => lastLaunch;

    /// <summary>Whether this version is started for the first time.</summary>
    public bool isFirstStartVer() => isFirstStart;

    /// <summary>Version before the last update; empty if there was no update.</summary>
    public string getPreviousVersion() => Prefs.Get(VersionBefore);

    public string getPhoneInfo() => $"{RuntimeInformation.OSDescription}, {RuntimeInformation.OSArchitecture}";

    /// <summary>Country code of two letters, from the system's language; empty if unknown.</summary>
    public string getOsCountryCode() => Platform.Language.Split('-') is [_, .., { Length: 2 } country] ? country : "";

    /// <summary>Type of the network: "wifi", "ethernet", or empty without a connection.</summary>
    public virtual string getNetworkTypeStatic()
    {
        try
        {
            var connected = Array.Find(NetworkInterface.GetAllNetworkInterfaces(), static network => network is
                { OperationalStatus: OperationalStatus.Up, NetworkInterfaceType: not NetworkInterfaceType.Loopback });
            return connected?.NetworkInterfaceType switch
            {
                null => "",
                NetworkInterfaceType.Wireless80211 => "wifi",
                _ => "ethernet",
            };
        }
        catch (NetworkInformationException)
        {
            return "";
        }
    }

    /// <summary>Whether the program runs with administrator rights.</summary>
    public bool isRootSystem() => Environment.IsPrivilegedProcess;

    /// <summary>Free megabytes on the drive of the data folder.</summary>
    public int getSDAvailableSizeStatic() => (int)(new DriveInfo(Path.GetFullPath(Platform.UserFolder)).AvailableFreeSpace >> 20);
}
