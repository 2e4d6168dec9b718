/*
 * Tests the lookup of the player's country against a small HTTP server on the local machine. The
 * server notes each path it is asked for and answers "/echo" with an address and anything else
 * with a country. Ask triggers the event with two handlers in the world and steps until an answer
 * comes, so the tests can compare both the answers and the requests.
 */
using System.Net;
using System.Text;
using ENGINE;
using GAME.CORE.EVENTS;
using GAME.CORE.SERVICES;
using GAME.PRESENTATION.COMPONENTS;

namespace TESTS.GAME.PRESENTATION;

public sealed class CountryTests : WorldTest
{
    readonly HttpListener _server = new();
    readonly List<string> _asked = [];
    readonly string _address;
    string _echo = "203.0.113.7\n";

    public CountryTests()
    {
        var port = FreePort();
        _address = $"http://127.0.0.1:{port}/";
        _server.Prefixes.Add(_address);
        _server.Start();
        // Not awaited: it serves beside the test until Dispose closes the listener, which makes
        // the pending wait throw and ends the loop.
        _ = Serve();
        ServiceSettings.Current = new ServiceSettings { AddressEcho = _address + "echo", CountryByAddress = _address };
    }

    public override void Dispose()
    {
        _server.Close();
        base.Dispose();
    }

    static int FreePort()
    {
        // Port 0 lets the system pick a free port; the probe lets go of it on return, so the
        // listener can take it.
        using var probe = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        return ((IPEndPoint)probe.LocalEndpoint).Port;
    }

    async Task Serve()
    {
        while (_server.IsListening)
        {
            var request = await _server.GetContextAsync();
            var path = request.Request.RawUrl!;
            // Requests may be noted on another thread than the test's.
            lock (_asked)
                _asked.Add(path);
            request.Response.Close(Encoding.UTF8.GetBytes(path == "/echo" ? _echo : """{"ip": "x", "country_name": "Iceland"}"""), false);
        }
    }

    List<string> Ask(bool switchOff = false)
    {
        SceneObject.Create("bus").Add<GameEventsSystem>();
        var handler = SceneObject.Create("one").Add<GetCountryHandler>();
        SceneObject.Create("two").Add<GetCountryHandler>();
        var answers = new List<string>();
        GameEventsSystem.Trigger(new EVENT_GetCountry { callbackAction = answers.Add });
        // Comes after the trigger, so the handler is switched off while the question is still
        // open.
        handler.Enabled = !switchOff;
        // Waits in real time, about five seconds at most, because the requests do not follow the
        // world's clock.
        for (var i = 0; i < 500 && answers.Count == 0; i++)
        {
            Thread.Sleep(10);
            World.Step();
        }
        // One more step gives a second answer the chance to show up.
        World.Step();
        return answers;
    }

    [Fact]
    public void The_country_comes_from_two_requests_and_is_told_once()
    {
        Assert.Equal(["Iceland"], Ask());
        Assert.Equal(["/echo", "/203.0.113.7/json/"], _asked);
    }

    [Fact]
    public void An_answer_that_is_no_address_goes_no_further()
    {
        _echo = "../../admin";
        Assert.Equal([""], Ask());
        Assert.Equal(["/echo"], _asked);
    }

    [Fact]
    public void Who_asks_is_answered_without_a_service_and_when_the_handler_goes()
    {
        ServiceSettings.Current = new ServiceSettings { AddressEcho = "http://example.org/", CountryByAddress = _address };
        Assert.Equal([""], Ask(switchOff: true));
        Assert.Empty(_asked);
    }
}
