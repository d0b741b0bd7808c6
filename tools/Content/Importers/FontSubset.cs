/*
 * Wraps the font in a HarfBuzz face, collects the letters in a subset input, and copies the
 * resulting font into a managed array. HarfBuzzSharp has the wrappers for blob and face, and the
 * other functions are imported from the same native library, so a handle from one works with the
 * other. Objects made by the imported functions are bare pointers that must be destroyed by hand.
 */
using System.Runtime.InteropServices;
using System.Text;
using HarfBuzzSharp;

namespace Zoqa.Content.Importers;

/// <summary>
/// Creates smaller copies of a font. They only contain some letters, and the ligatures and other forms of these.
/// </summary>
static class FontSubset
{
    const string Library = "libHarfBuzzSharp";

    public static byte[] Make(byte[] font, IEnumerable<Rune> letters)
    {
        // The bytes are pinned, because with Blob.FromStream they could be moved or freed while HarfBuzz still reads them.
        var held = GCHandle.Alloc(font, GCHandleType.Pinned);
        // The pin lasts as long as the blob, whose release callback frees it.
        using var file = new Blob(held.AddrOfPinnedObject(), font.Length, MemoryMode.ReadOnly, () => held.Free());
        using var face = new Face(file, 0);
        var input = hb_subset_input_create_or_fail();
        // The set belongs to the input and is destroyed with it. Repeated letters have no effect.
        foreach (var letter in letters)
            hb_set_add(hb_subset_input_unicode_set(input), (uint)letter.Value);
        var subset = hb_subset_or_fail(face.Handle, input);
        hb_subset_input_destroy(input);
        if (subset == 0)
            throw new InvalidDataException("the font cannot be made smaller");

        // This takes a reference of its own, which needs its own destroy call.
        var made = hb_face_reference_blob(subset);
        var bytes = new byte[hb_blob_get_length(made)];
        // The data belongs to the blob, so it is copied before the blob is destroyed.
        Marshal.Copy(hb_blob_get_data(made, 0), bytes, 0, bytes.Length);
        hb_blob_destroy(made);
        hb_face_destroy(subset);
        return bytes;
    }

    [DllImport(Library)] static extern nint hb_subset_input_create_or_fail();
    [DllImport(Library)] static extern nint hb_subset_input_unicode_set(nint input);
    [DllImport(Library)] static extern void hb_set_add(nint set, uint letter);
    [DllImport(Library)] static extern nint hb_subset_or_fail(nint face, nint input);
    [DllImport(Library)] static extern void hb_subset_input_destroy(nint input);
    [DllImport(Library)] static extern nint hb_face_reference_blob(nint face);
    [DllImport(Library)] static extern void hb_face_destroy(nint face);
    [DllImport(Library)] static extern int hb_blob_get_length(nint blob);
    [DllImport(Library)] static extern nint hb_blob_get_data(nint blob, nint length);
    [DllImport(Library)] static extern void hb_blob_destroy(nint blob);
}
