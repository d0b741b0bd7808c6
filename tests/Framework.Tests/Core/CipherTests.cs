/*
 * Verifies the encryption, hashing and compression helpers through round trips and known results.
 * Encrypted data must come back unchanged with a matching key. Compressed text ends in a mark, by
 * which decompression tells it from plain text.
 */
using System.Text;

namespace Zoqa.Framework.Tests.Core;

public sealed class CipherTests
{
    /// <summary>
    /// The data is padded to whole words of four bytes and one word is added: 5 bytes become 8 + 4
    /// = 12.
    /// </summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(4, 8)]
    [InlineData(5, 12)]
    [InlineData(1000, 1004)]
    public void Decrypting_returns_the_original_data(int length, int encrypted)
    {
        var data = Enumerable.Range(0, length).Select(i => (byte)(i * 7 + 1)).ToArray();

        var cipher = XXTEAHelper.Encrypt(data, "some key");

        Assert.Equal(encrypted, cipher.Length);
        Assert.Equal(data, XXTEAHelper.Decrypt(cipher, "some key, and more"));
        Assert.Throws<InvalidDataException>(() => XXTEAHelper.Decrypt(cipher, "another"));
    }

    [Fact]
    public void Encryption_matches_the_published_XXTEA_result()
    {
        uint[] words = [0, 0], key = [0, 0, 0, 0];

        Assert.Equal([0x053704AB, 0x575D8C80], XXTEAHelper.Encrypt(words, key));
    }

    [Fact]
    public void MD5_matches_the_published_results()
    {
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", MD5Utils.MD5("abc"));
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", MD5Utils.MD5ByteFile([]));
    }

    [Fact]
    public void Compressed_texts_are_marked_and_others_are_returned_unchanged()
    {
        // The non-ASCII character makes the round trip check the text encoding too.
        var text = string.Concat(Enumerable.Repeat("{\"茶\":1}", 500));

        var packed = ZipHelper.GZipCompressString(text);

        Assert.EndsWith("proj_zoqa", packed);
        Assert.True(packed.Length < text.Length);
        Assert.Equal(text, ZipHelper.GZipDecompressString(packed));
        Assert.Equal("{}", ZipHelper.GZipDecompressString("{}"));
        Assert.Equal("", ZipHelper.GZipCompressString(""));
        // The mark alone makes a text count as compressed, so the malformed rest throws instead of
        // being returned.
        Assert.Throws<FormatException>(() => ZipHelper.GZipDecompressString("?proj_zoqa"));
    }
}
