namespace Zoqa.Pack;

static class Texts
{
    const string Windows = """
        Unpack the whole archive, then open Zoqa.exe. The folder "game" must stay beside it: for the desktop, make a shortcut.
        Should Windows not know the program: "More info", then "Run anyway".
        先解压整个压缩包，再打开 Zoqa.exe。“game”文件夹必须和它放在一起；想放到桌面，请创建快捷方式。
        如果 Windows 提示未知程序，请点“更多信息”，再点“仍要运行”。
        """;

    const string Mac = """
        Open Zoqa. The first time macOS stops it, as Apple does not know who made it. Then open the Terminal, write
            xattr -cr
        and a space, drag Zoqa into the window and press Enter. From then on a double click opens it.
        打开 Zoqa。第一次会被 macOS 拦下：请打开“终端”，输入上面这一行和一个空格，把 Zoqa 拖进窗口，再按回车键。之后双击即可打开。
        """;

    const string Linux = """
        Open Zoqa, or run ./Zoqa in a terminal. The folder "game" must stay beside it. It needs a Linux of 2022 or later.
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
    public static string ReadMe(bool isMac, bool isWindows) => $"""
        ZOQA
        A bubble-tea shop made of cards. 用卡牌开一家奶茶店。

        {(isWindows ? Windows : isMac ? Mac : Linux)}

        Tap a pile to lift its equal cards, then the place where they should lie. F11 fills the screen, Escape leads back.
        点一叠牌，拿起相同的几张，再点要放的地方。F11 全屏，Esc 返回。

        Your shop is saved by itself, in {(isWindows ? @"%LOCALAPPDATA%\Zoqa" : isMac ? "~/Library/Application Support/Zoqa" : "~/.local/share/Zoqa")}: a newer Zoqa goes on with it. If something goes wrong, log.txt there says what.
        游戏会自动保存在上面这个文件夹里，新版本会接着玩。出了问题，可以看里面的 log.txt。

        """;
}
