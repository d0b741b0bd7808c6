using Zoqa.Tests.Flow;
using Zoqa.Tests.Net;

switch (args)
{
    // Started by a test.
    case ["restart"]:
        return RestartTests.Compare();
    // Starts a test server: "server 20129", and a folder if it should offer files for download.
    case ["server", var port, .. var folders]:
        using (var server = new TestServer(int.Parse(port)))
        {
            foreach (var files in folders)
                foreach (var file in Directory.GetFiles(files, "*", SearchOption.AllDirectories))
                    server.Files["/" + Path.GetRelativePath(files, file).Replace('\\', '/')] = File.ReadAllBytes(file);
            Console.WriteLine($$"""Ready for {"host": "{{server.Host}}", "account": "..."}. Enter ends it.""");
            server.FaultOf = static path =>
            {
                Console.WriteLine(path);
                return Fault.None;
            };
            Console.ReadLine();
        }
        break;
}
return 0;
