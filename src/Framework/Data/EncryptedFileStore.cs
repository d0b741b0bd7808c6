using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Files that are disguised as a whole: saved records, the framework's own files, assets.</summary>
public static class EncryptedFileStore
{
    static readonly UTF8Encoding strict = new(false, throwOnInvalidBytes: true);

    /// <returns>Whether the record is on the disk.</returns>
    public static bool WriteSaveFile(string key, string text, bool autoSync) => SaveGameDataText(PathOf(key, autoSync), text);

    /// <summary>Writes the record after this frame, together with everything else that the frame changes.</summary>
    public static void WriteSaveFileSoon(string key, string text, bool autoSync) =>
        SaveQueue.Add(PathOf(key, autoSync), Encipher(text, CipherKeys.Save));

    /// <summary>The record, or empty text when there is none that can be read.</summary>
    public static string ReadSaveFile(string key, bool autoSync) => ReadGameDataText(PathOf(key, autoSync));

    /// <summary>Offers the newest copy of the record, then the older one, until one is understood.</summary>
    public static SaveReading ReadSaveFile(string key, bool autoSync, Func<string, bool> understand) =>
        Read(PathOf(key, autoSync), understand);

    public static void DeleteSaveFile(string key, bool autoSync)
    {
        SaveQueue.Flush();
        try
        {
            SaveFile.Delete(PathOf(key, autoSync));
        }
        catch (Exception error)
        {
            CLog.Error("删除本地文件发生异常" + error);
        }
    }

    /// <summary>Forgets everything the player has on this device, old copies too; nothing is saved until the next start.</summary>
    /// <returns>False when something could not be deleted. Then the player still has what he plays with, and it goes on being saved.</returns>
    public static bool ClearLocalData()
    {
        var root = GamePath.RootPath.TrimEnd('/');
        var gone = root + ".gone";
        try
        {
            SaveQueue.Flush();
            foreach (var folder in Directory.GetDirectories(Platform.UserFolder, Path.GetFileName(root) + "*"))
                if (Path.GetFileName(folder) != Path.GetFileName(root))
                    FileManager.DelFolder(folder);
            // Where another program holds a file, none of them goes.
            Directory.Move(root, gone);
            DataManagerPool.SetSaveDisabled(true);
            SaveQueue.Forget();
            FileManager.DelFolder(gone);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"Not everything of the player could be deleted: {error.Message}");
            return false;
        }
    }

    /// <inheritdoc cref="WriteSaveFile"/>
    public static bool SaveGameDataText(string path, string text)
    {
        SaveQueue.Add(path, Encipher(text, CipherKeys.Save));
        SaveQueue.Flush();
        var saved = SaveQueue.Waiting(path) == null;
        CLog.Log(LogTAG.Login, $"存储本地数据文件[{path}] {text.Length} {(saved ? "OK" : "FAILED")}");
        return saved;
    }

    /// <inheritdoc cref="ReadSaveFile(string, bool)"/>
    public static string ReadGameDataText(string path)
    {
        var found = "";
        Read(path, text =>
        {
            found = text;
            return true;
        });
        return found;
    }

    /// <inheritdoc cref="WriteSaveFile"/>
    public static bool SaveTextFixedKey(string path, string text) =>
        FileManager.SaveFileSafely(path, Encipher(text, CipherKeys.Framework));

    /// <summary>Empty text when the file is missing.</summary>
    public static string ReadTextFixedKey(string path) =>
        FileManager.ReadFileBytes(path) is { } bytes ? Decipher(bytes, CipherKeys.Framework) : "";

    public static byte[] ReadFileDecryptedFixedKey(string path) => XXTEAHelper.Decrypt(File.ReadAllBytes(path), CipherKeys.Framework);

    public static byte[] ReadFileEncryptedFixedKey(string path) => XXTEAHelper.Encrypt(File.ReadAllBytes(path), CipherKeys.Framework);

    public static bool EncryptFileFixedKey(string path) => FileManager.SaveFileSafely(path, ReadFileEncryptedFixedKey(path));

    /// <param name="key">Empty for the key that all assets share.</param>
    public static bool EncryptFileInPlace(string path, string key) =>
        FileManager.SaveFileSafely(path, XXTEAHelper.Encrypt(File.ReadAllBytes(path), Or(key, CipherKeys.Asset)));

    /// <inheritdoc cref="EncryptFileInPlace"/>
    public static byte[] DecryptBytes(byte[] bytes, string key) => XXTEAHelper.Decrypt(bytes, Or(key, CipherKeys.Asset));

    /// <summary>Configuration is enciphered as a whole; any other asset gets a head that hides where it begins.</summary>
    public static void EncryptAssetFile(string name, string path, string key)
    {
        try
        {
            if (name.StartsWith("data/", StringComparison.Ordinal))
            {
                CLog.Log("单独混淆配置文件：" + path);
                EncryptFileInPlace(path, key);
                return;
            }
            var digest = Encoding.UTF8.GetBytes(MD5Utils.MD5File(path, out _));
            var head = new byte[AppSetting.BundleOffset];
            for (var i = 0; i < head.Length; i++)
                head[^(i + 1)] = digest[i % digest.Length];
            var enciphered = XXTEAHelper.Encrypt(head, Or(key, CipherKeys.Framework));
            FileManager.SaveFileSafely(path, [.. enciphered.AsSpan(0, AppSetting.BundleOffset), .. File.ReadAllBytes(path)]);
        }
        catch (Exception error)
        {
            CLog.Error($"加密文件错误：{path} 异常信息：{error}");
        }
    }

    /// <summary>What waits for the disk is newer than what lies there.</summary>
    internal static SaveReading Read(string path, Func<string, bool> understand) =>
        SaveQueue.Waiting(path) is { } waiting && understand(Decipher(waiting, CipherKeys.Save))
            ? SaveReading.Read
            : SaveFile.Read(path, bytes => understand(Decipher(bytes, CipherKeys.Save)));

    internal static string PathOf(string key, bool autoSync) =>
        $"{(autoSync ? GamePath.MineGameDataPath : GamePath.MineGameDataBasePath)}{key}.txt";

    /// <summary>As <see cref="SaveTextFixedKey"/> stores it.</summary>
    internal static byte[] EncipherFixedKey(string text) => Encipher(text, CipherKeys.Framework);

    internal static string DecipherFixedKey(byte[] bytes) => Decipher(bytes, CipherKeys.Framework);

    /// <summary>As a saved record is stored.</summary>
    internal static byte[] Encipher(string text) => Encipher(text, CipherKeys.Save);

    internal static string Decipher(byte[] bytes) => Decipher(bytes, CipherKeys.Save);

    static byte[] Encipher(string text, string key) => XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(text), key);

    static string Decipher(byte[] bytes, string key) => strict.GetString(XXTEAHelper.Decrypt(bytes, key));

    static string Or(string key, string otherwise) => key == "" ? otherwise : key;
}
