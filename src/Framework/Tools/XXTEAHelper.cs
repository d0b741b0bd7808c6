/*
 * Turns bytes into 32-bit little-endian words, mixes them with four key words, and turns them back
 * into bytes. Encryption appends a word with the data length, so that decryption can cut off the
 * zeros that filled the last data word. Both directions must therefore agree on the byte order,
 * the length word and the sequence of steps.
 */
using System.Buffers.Binary;
using System.Text;

namespace GameFrame;

/// <summary>Encrypts data with XXTEA. Every installation contains the keys, so this hides data but does not protect it.</summary>
public static class XXTEAHelper
{
    const uint Delta = 0x9E3779B9;

    /// <summary>Uses only the first eight characters of the key.</summary>
    public static byte[] Encrypt(byte[] data, string key) => Encrypt(data, Encoding.Unicode.GetBytes(key));

    /// <inheritdoc cref="Encrypt(byte[], string)"/>
    public static byte[] Decrypt(byte[] data, string key) => Decrypt(data, Encoding.Unicode.GetBytes(key));

    public static byte[] Encrypt(byte[] data, byte[] key)
    {
        if (data.Length == 0)
            return data;
        // Five bytes fill two words, and the length makes three, so the result has 12 bytes.
        var words = ToWords(data, WordCount(data) + 1);
        words[^1] = (uint)data.Length;
        return ToBytes(Encrypt(words, KeyWords(key)), words.Length * 4);
    }

    public static byte[] Decrypt(byte[] data, byte[] key)
    {
        // Empty input has no last word from which the length could be read.
        if (data.Length == 0)
            return data;
        var words = Decrypt(ToWords(data, WordCount(data)), KeyWords(key));
        var length = words[^1];
        if (length > words.Length * 4)
            throw new InvalidDataException("The data is damaged or was encrypted with another key.");
        return ToBytes(words, (int)length);
    }

    /// <summary>Works in place. An array of fewer than two words is not changed.</summary>
    public static uint[] Encrypt(uint[] words, uint[] key)
    {
        if (words.Length < 2)
            return words;
        var last = words.Length - 1;
        var sum = 0u;
        var before = words[last];
        // Short data gets more cycles: 23 for 3 words, but 6 for 53 or more.
        for (var cycle = 6 + 52 / words.Length; cycle > 0; cycle--)
        {
            sum += Delta;
            for (var p = 0; p <= last; p++)
                before = words[p] += Mix(before, words[p == last ? 0 : p + 1], sum, p, key);
        }
        return words;
    }

    /// <inheritdoc cref="Encrypt(uint[], uint[])"/>
    public static uint[] Decrypt(uint[] words, uint[] key)
    {
        if (words.Length < 2)
            return words;
        var last = words.Length - 1;
        var after = words[0];
        // Starts at the sum that encryption ended with, wrapped to 32 bits, and counts down to 0.
        // Words are restored from last to first, so that each one meets the same neighbours as
        // when it was changed.
        for (var sum = (uint)(6 + 52 / words.Length) * Delta; sum != 0; sum -= Delta)
            for (var p = last; p >= 0; p--)
                after = words[p] -= Mix(words[p == 0 ? last : p - 1], after, sum, p, key);
        return words;
    }

    /// <summary>
    /// The index into the key stays between 0 and 3: place 5 with sum bits 2 gives 1 ^ 2 = 3.
    /// </summary>
    static uint Mix(uint before, uint after, uint sum, int place, uint[] key) =>
        (((before >> 5) ^ (after << 2)) + ((after >> 3) ^ (before << 4)))
        ^ ((sum ^ after) + (key[(place & 3) ^ (int)((sum >> 2) & 3)] ^ before));

    /// <summary>
    /// Zeros extend a short key to the four words that Mix needs.
    /// </summary>
    static uint[] KeyWords(byte[] key) => ToWords(key, Math.Max(4, WordCount(key)));

    static int WordCount(byte[] bytes) => (bytes.Length + 3) / 4;

    /// <summary>
    /// The words must have room for all bytes, or the copy throws.
    /// </summary>
    static uint[] ToWords(byte[] bytes, int count)
    {
        var filled = new byte[count * 4];
        bytes.CopyTo(filled, 0);
        var words = new uint[count];
        for (var i = 0; i < count; i++)
            words[i] = BinaryPrimitives.ReadUInt32LittleEndian(filled.AsSpan(i * 4));
        return words;
    }

    static byte[] ToBytes(uint[] words, int length)
    {
        var bytes = new byte[words.Length * 4];
        for (var i = 0; i < words.Length; i++)
            BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(i * 4), words[i]);
        return length == bytes.Length ? bytes : bytes[..length];
    }
}
