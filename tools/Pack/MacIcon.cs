using System.Buffers.Binary;

namespace Zoqa.Pack;

/// <summary>Creates the icon for macOS, from the largest picture in the icon for Windows.</summary>
static class MacIcon
{
    public static byte[] Of(byte[] windowsIcon)
    {
        var pictures = BitConverter.ToUInt16(windowsIcon, 4);
        var largest = windowsIcon[BitConverter.ToInt32(windowsIcon, 6 + 16 * pictures - 4)..];
        byte[] icon = [.. "icns"u8, 0, 0, 0, 0, .. "ic08"u8, 0, 0, 0, 0, .. largest];
        BinaryPrimitives.WriteInt32BigEndian(icon.AsSpan(4), icon.Length);
        BinaryPrimitives.WriteInt32BigEndian(icon.AsSpan(12), icon.Length - 8);
        return icon;
    }
}
