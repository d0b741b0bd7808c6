/*
 * Holds the texts that Package writes into a packed game: the property list of the macOS
 * application and the bilingual read-me. ReadMe sets the advice for one system into a frame common
 * to all, and Package then converts the line endings. File and folder names in these texts repeat
 * those that Package creates, so both must change together.
 */
namespace Zoqa.Pack;

static class Texts
{
    /// <summary>
    /// The starter is built to open game\Zoqa.dll, hence the advice to keep it next to that folder.
    /// </summary>
    const string Windows = """
        Unpack the whole archive, then open Zoqa.exe. It must stay next to the folder "game". For the desktop, create a shortcut.
        If Windows does not know the program, click "More info", then "Run anyway".
        先解压整个压缩包，再打开 Zoqa.exe。“game”文件夹必须和它放在一起；想放到桌面，请创建快捷方式。
        如果 Windows 提示未知程序，请点“更多信息”，再点“仍要运行”。
        """;

    /// <summary>
    /// The command clears the extended attributes, among them the quarantine mark that makes macOS
    /// block a download. The Chinese text refers to "the line above", so it must stay below the
    /// command.
    /// </summary>
    const string Mac = """
        Open Zoqa. The first time, macOS blocks it, because Apple does not know who made it. Open the Terminal, type
            xattr -cr
        and a space, drag Zoqa into the window and press Enter. After that, a double click opens the game.
        打开 Zoqa。第一次会被 macOS 拦下：请打开“终端”，输入上面这一行和一个空格，把 Zoqa 拖进窗口，再按回车键。之后双击即可打开。
        """;

    const string Linux = """
        Open Zoqa, or run ./Zoqa in a terminal. It must stay next to the folder "game". It needs a Linux from 2022 or later.
        打开 Zoqa，或在终端运行 ./Zoqa。“game”文件夹必须和它放在一起。需要 2022 年或更新的 Linux 系统。
        """;

    /// <summary>Content of the file Info.plist, which macOS needs to recognise a folder as an application.</summary>
    public static readonly string BundleInfo = $"""
        <?xml version="1.0" encoding="UTF-8"?>
        <!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
        <plist version="1.0">
        <dict>
          <key>CFBundleName</key><string>Zoqa</string>
          <key>CFBundleIdentifier</key><string>zoqa.desktop</string>
          <key>CFBundleExecutable</key><string>Zoqa</string>
          <key>CFBundleIconFile</key><string>Zoqa</string>
          <key>CFBundlePackageType</key><string>APPL</string>
          <key>CFBundleShortVersionString</key><string>{typeof(Texts).Assembly.GetName().Version!.ToString(3)}</string>
          <key>NSHighResolutionCapable</key><true/>
        </dict>
        </plist>

        """;

    /// <summary>Content of the file "READ ME.txt", for players who have just unpacked the game.</summary>
    public static string ReadMe(bool isMac, bool isWindows)
    {
        // Linux is what remains when both flags are false, as for "linux-x64".
        var system = isWindows ? Windows : isMac ? Mac : Linux;
        // The variable and the tilde stay unexpanded, because they stand for folders on the
        // player's computer, not on the one that packs.
        var dataFolder = isWindows ? @"%LOCALAPPDATA%\Zoqa" : isMac ? "~/Library/Application Support/Zoqa" : "~/.local/share/Zoqa";
        return $"""
            ZOQA
            A bubble-tea shop made of cards. 用卡牌开一家奶茶店。

            {system}

            Tap a pile to pick up its equal cards, then the place where you want to put them. F11 fills the screen, Escape goes back.
            点一叠牌，拿起相同的几张，再点要放的地方。F11 全屏，Esc 返回。

            Your shop is saved automatically in {dataFolder}. A newer Zoqa continues with it.
            If something goes wrong, look into log.txt in the same folder.
            游戏会自动保存在上面这个文件夹里，新版本会接着玩。出了问题，可以看里面的 log.txt。

            """;
    }
}
