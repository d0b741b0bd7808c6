using Zoqa.Engine;

namespace Zoqa.Tests.Net;

public sealed class ChatTests : SavedDataTest
{
    readonly object services = SdkBridge.Services;

    public override void Dispose()
    {
        SdkBridge.Services = services;
        base.Dispose();
    }

    [Theory]
    [InlineData("""{"choices": [{"message": {"role": "assistant", "content": "Oolong"}}]}""", "Oolong")]
    [InlineData("""{"choices": []}""", "*no sense*")]
    [InlineData("", "*no sense*")]
    public void A_question_is_answered(string answer, string told)
    {
        _ = new World();
        using var server = new TestServer();
        server.Files["/chat"] = System.Text.Encoding.UTF8.GetBytes(answer);
        File.WriteAllText(Path.Combine(Platform.UserFolder, "parameters.json"), $$"""{"chat": "http://{{server.Host}}/chat"}""");
        SdkBridge.Services = new OfflineServices();
        var heard = "";

        MainThread.Enter();
        AIMgr.Instance.CreateAIChat().Ask("Which tea?", text => heard = text);
        TestServer.Wait(() => heard != "");
        Assert.Matches(told.Replace("*", ".*"), heard);
    }
}
