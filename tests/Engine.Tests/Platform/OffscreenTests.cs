namespace Zoqa.Engine.Tests;

public sealed class OffscreenTests : IDisposable
{
    readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;

    public void Dispose() => SynchronizationContext.SetSynchronizationContext(contextBefore);

    [Fact]
    public void Answers_come_in_its_own_frames_and_in_those_of_no_later_host()
    {
        var answers = new List<string>();
        _ = new World();
        using (var host = new Offscreen(54, 96))
        {
            SynchronizationContext.SetSynchronizationContext(null);
            host.Frame();
            Answer("first");
            Assert.Empty(answers);
            host.Frame();
            Answer("late");
        }
        _ = new World();
        using (var host = new Offscreen(54, 96))
            host.Frame();
        Assert.Equal(["first"], answers);

        async void Answer(string text)
        {
            await Task.Yield();
            answers.Add(text);
        }
    }
}
