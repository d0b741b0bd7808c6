using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Reads and writes obfuscated files: saved records, the framework's own files, and assets.</summary>
public static class EncryptedFileStore
{
    static readonly UTF8Encoding strictUtf8 = new(false, throwOnInvalidBytes: true);

    /// <returns>Whether the record has been written to the disk.</returns>
    public static bool WriteSaveFile(string key, string text, bool autoSync) => SaveGameDataText(PathOf(key, autoSync), text);

    /// <summary>Writes the record after this frame, together with all other changes of the frame.</summary>
    public static void WriteSaveFileSoon(string key, string text, bool autoSync) =>
        SaveQueue.Add(PathOf(key, autoSync), Encrypt(text, CipherKeys.Save));

    /// <summary>Reads a record. Returns an empty text if there is none or it cannot be read.</summary>
    public static string ReadSaveFile(string key, bool autoSync) => ReadGameDataText(PathOf(key, autoSync));

    /// <summary>Reads the newest copy of a record, or the older one if the newest is invalid.</summary>
    /// <param name="load">Loads the text. Returns false or throws if it is invalid.</param>
    public static SaveReading ReadSaveFile(string key, bool autoSync, Func<string, bool> load) =>
        Read(PathOf(key, autoSync), load);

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

    /// <summary>
    /// Deletes all data of the player on this computer, including old copies. Nothing is saved until the next start.
    /// </summary>
    /// <returns>False if another program locks the data. The player then keeps the current data, which is still saved.</returns>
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
            // If another program locks a file, this throws before any file of the folder is deleted.
            AtomicFile.Retry(() => Directory.Move(root, gone));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"The player's data cannot be deleted: {error.Message}");
            return false;
        }
        DataManagerPool.SetSaveDisabled(true);
        SaveQueue.Discard();
        try
        {
            AtomicFile.Retry(() => FileManager.DelFolder(gone));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            CLog.Error($"Not everything of the player could be deleted from '{gone}': {error.Message}");
        }
        return true;
    }

    /// <inheritdoc cref="WriteSaveFile"/>
    public static bool SaveGameDataText(string path, string text)
    {
        SaveQueue.Add(path, Encrypt(text, CipherKeys.Save));
        SaveQueue.Flush();
        var saved = SaveQueue.PendingContent(path) == null;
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
        FileManager.SaveFileSafely(path, Encrypt(text, CipherKeys.Framework));

    /// <summary>Reads a file that <see cref="SaveTextFixedKey"/> has written. Returns an empty text if it is missing.</summary>
    public static string ReadTextFixedKey(string path) =>
        FileManager.ReadFileBytes(path) is { } bytes ? Decrypt(bytes, CipherKeys.Framework) : "";

    public static byte[] ReadFileDecryptedFixedKey(string path) => XXTEAHelper.Decrypt(File.ReadAllBytes(path), CipherKeys.Framework);

    public static byte[] ReadFileEncryptedFixedKey(string path) => XXTEAHelper.Encrypt(File.ReadAllBytes(path), CipherKeys.Framework);

    public static bool EncryptFileFixedKey(string path) => FileManager.SaveFileSafely(path, ReadFileEncryptedFixedKey(path));

    /// <param name="key">Key of the asset; empty for the default one.</param>
    public static bool EncryptFileInPlace(string path, string key) =>
        FileManager.SaveFileSafely(path, XXTEAHelper.Encrypt(File.ReadAllBytes(path), OrDefault(key, CipherKeys.Asset)));

    /// <inheritdoc cref="EncryptFileInPlace"/>
    public static byte[] DecryptBytes(byte[] bytes, string key) => XXTEAHelper.Decrypt(bytes, OrDefault(key, CipherKeys.Asset));

    /// <summary>
    /// Encrypts an asset. Files in "data/" are encrypted completely; all others get a header that hides where the content starts.
    /// </summary>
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
            var encrypted = XXTEAHelper.Encrypt(head, OrDefault(key, CipherKeys.Framework));
            FileManager.SaveFileSafely(path, [.. encrypted.AsSpan(0, AppSetting.BundleOffset), .. File.ReadAllBytes(path)]);
        }
        catch (Exception error)
        {
            CLog.Error($"加密文件错误：{path} 异常信息：{error}");
        }
    }

    /// <summary>Reads a file, or its newer content if that still waits to be written.</summary>
    internal static SaveReading Read(string path, Func<string, bool> load) =>
        SaveQueue.PendingContent(path) is { } waiting && load(Decrypt(waiting, CipherKeys.Save))
            ? SaveReading.Read
            : SaveFile.Read(path, bytes => load(Decrypt(bytes, CipherKeys.Save)));

    internal static string PathOf(string key, bool autoSync) =>
        $"{(autoSync ? GamePath.MineGameDataPath : GamePath.MineGameDataBasePath)}{key}.txt";

    /// <summary>Converts a text to the bytes that <see cref="SaveTextFixedKey"/> would write.</summary>
    internal static byte[] EncryptFixedKey(string text) => Encrypt(text, CipherKeys.Framework);

    internal static string DecryptFixedKey(byte[] bytes) => Decrypt(bytes, CipherKeys.Framework);

    /// <summary>Converts the text of a record to the bytes of its file.</summary>
    internal static byte[] Encrypt(string text) => Encrypt(text, CipherKeys.Save);

    internal static string Decrypt(byte[] bytes) => Decrypt(bytes, CipherKeys.Save);

    static byte[] Encrypt(string text, string key) => XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(text), key);

    static string Decrypt(byte[] bytes, string key) => strictUtf8.GetString(XXTEAHelper.Decrypt(bytes, key));

    static string OrDefault(string key, string defaultKey) => key == "" ? defaultKey : key;
}
