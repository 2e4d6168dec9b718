using ENGINE;
using ENGINE.CONTENT;
using GAME.DEBUG;
using GAME.NET;
using TESTS.CONTENT;

namespace TESTS.ONLINE;

public class WebRequestTests : ServerTest
{
    /// <summary>Everything that the log says of one request, up to some words.</summary>
    static string[] Said(string fields, Action<DEBUG_WebRequest> ask, string last)
    {
        Written.Load($"Template WEB: {{DEBUG_WebRequest: {{{fields}}}}}");
        Log.Clear();
        ask(Content.Get<Template>("WEB")!.Create<DEBUG_WebRequest>());
        Wait(() => Log.Recent.Any(line => line.Text.Contains(last)));
        World.Step();
        return [.. Log.Recent.Select(line => line.Text)];
    }

    [Fact]
    public void Says_what_the_server_answers_to_a_text_and_to_a_command()
    {
        LocalServer.Port = Server.Port;
        const string Known = "data: SELECT * FROM GameStatistics.dbo.GameUpdateProfile WHERE GameName = 'Far Camp'";

        Assert.Equal("""{"ID":"1","gameID":"Far Camp","result":false,"base64data":"SELECT * FROM TestItems","commandCode":"QERRY","errorCode":null}""", new DEBUG_WebRequest().GetData());
        Assert.StartsWith("200 OK: ", Said("", web => web.GetWebRequest(), "Hello")[0]);
        Assert.Equal("Complete!", Said("", web => web.PostWebRequest(), "Complete!")[^1]);
        Assert.Contains(" or 20", Said("", web => web.GetServerTime(), " or ")[1]);
        Assert.Equal(["Fail!"], Said("", web => web.PostWebRequestAsync2(), "Fail!"));
        Assert.StartsWith("COMPLETE WITH RESULT: \r\n {", Assert.Single(Said(Known, web => web.PostWebRequestAsync2(), "COMPLETE")));
        Assert.Contains(" Far Camp ", Said(Known + ", command: QUERRY", web => web.PostWebRequestAsync2(), "1: ")[1]);
        Assert.StartsWith("Server time: ", Said("command: SERVER_TIME", web => web.PostWebRequestAsync2(), "Server time")[1]);
    }

    [Fact]
    public void Says_why_nobody_answers()
    {
        Assert.Single(Said("url: http://127.0.0.1:1/api/test", web => web.PostWebRequest(), "refused"));
        Assert.Equal(LogKind.ERROR, Log.Recent.Last().Kind);
        Assert.Single(Said("url: http://127.0.0.1:1/api/test", web => web.GetWebRequest(), "refused"));
    }
}
