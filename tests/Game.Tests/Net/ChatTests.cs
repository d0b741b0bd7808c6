/*
 * Sends a question to a chat service on a local test server and checks the text shown for a good
 * answer, one without choices and an empty one.
 */
using Zoqa.Engine;

namespace Zoqa.Tests.Net;

public sealed class ChatTests : SavedDataTest
{
    readonly object services = SdkBridge.Services;

    /// <summary>
    /// Services is static, so the previous object is put back for later tests.
    /// </summary>
    public override void Dispose()
    {
        SdkBridge.Services = services;
        base.Dispose();
    }

    [Theory]
    [InlineData("""{"choices": [{"message": {"role": "assistant", "content": "Oolong"}}]}""", "Oolong")]
    [InlineData("""{"choices": []}""", "*no sense*")]
    [InlineData("", "*no sense*")]
    public void Chat_shows_the_answer_of_the_service(string answer, string expected)
    {
        _ = new World();
        using var server = new TestServer();
        server.Files["/chat"] = System.Text.Encoding.UTF8.GetBytes(answer);
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), $$"""{"chat": "http://{{server.Host}}/chat"}""");
        SdkBridge.Services = new OfflineServices();
        var shown = "";

        MainThread.Enter();
        AIMgr.Instance.CreateAIChat().Ask("Which tea?", text => shown = text);
        // The callback sets the text later. Even an empty answer must produce some text, or this
        // condition is never met.
        TestServer.Wait(() => shown != "");
        Assert.Matches(expected.Replace("*", ".*"), shown);
    }
}
