/*
 * Checks that ReferencePool clears and reuses released objects, counts them per type, and rejects
 * misuse under strict checks. The pool is static, so each test uses its own nested type.
 */
namespace Zoqa.Framework.Tests.Core;

public sealed class ReferencePoolTests
{
    [Fact]
    public void Released_objects_are_cleared_and_reused()
    {
        var note = ReferencePool.Acquire<Note>();
        note.Text = "used";

        ReferencePool.Release(note);

        Assert.Null(note.Text);
        var info = ReferencePool.GetAllReferencePoolInfos().Single(info => info.Type == typeof(Note));
        Assert.Equal(new ReferencePoolInfo(typeof(Note), 1, 0, 1, 1, 1, 0), info);
        Assert.Same(note, ReferencePool.Acquire(typeof(Note)));
    }

    [Fact]
    public void Strict_checks_detect_objects_released_twice()
    {
        var note = new StrictNote();
        // The switch applies to the whole pool, so it is reset in finally even if an assertion
        // fails.
        ReferencePool.EnableStrictCheck = true;
        try
        {
            ReferencePool.Release(note);
            Assert.Throws<GameFrameException>(() => ReferencePool.Release(note));
            Assert.Throws<GameFrameException>(() => ReferencePool.Add(typeof(string), 1));
        }
        finally
        {
            ReferencePool.EnableStrictCheck = false;
        }
    }

    class Note : IReference
    {
        public string? Text;

        public void Clear() => Text = null;
    }

    /// <summary>
    /// A separate type, so that releasing it cannot change the exact counts expected for Note.
    /// </summary>
    sealed class StrictNote : Note;
}
