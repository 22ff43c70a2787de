/*
 * Checks that web requests report back through the game's frames, with their answer or with an
 * error. The first test replaces the network by Http.StandIn and steps real time by 0.1 s a frame
 * to see when the callback runs. The second switches to a platform that is not headless and talks
 * to a listener on this machine. In both the request finishes only while frames advance, which is
 * why Wait keeps advancing them.
 */
using System.Net;
using System.Text;

namespace Sevens.EngineTests.Network;

public class HttpTests
{
    public HttpTests() => Game.Reset();

    /// <summary>
    /// An answer shows in the first frame after it is due: a delay of 0.45 is seen at 0.5, and one
    /// of 0 at 0.1, not inside Get.
    /// </summary>
    [Theory]
    // status and delay of the answer, time-out, when the owner dies -> what the callback sees, and when (in real seconds)
    [InlineData(200, 0, null, null, "200 'hello' ", 0.1)]
    [InlineData(200, 0.45, null, null, "200 'hello' ", 0.5)]
    [InlineData(404, 0.45, 1.0, null, "404 'hello' The server answered with status 404.", 0.5)]
    [InlineData(0, 0, null, null, "0 '' The server cannot be reached.", 0.1)]
    [InlineData(200, 0.75, 0.3, null, "0 '' The server takes too long.", 0.3)]
    [InlineData(200, 0.45, null, 0.2, null, 0)]
    public void An_answer_comes_once_and_later_or_never(int status, double delay, double? timeout, double? death, string? expected, double when)
    {
        var answers = new List<string>();
        var owner = new SceneObject("owner").Add<Asker>();
        Http.StandIn = request => new HttpReply(status, status == 0 ? "" : "hello", (float)delay);
        Time.Scale = 0; // answers come in the pause too
        float start = Time.RealNow;

        var request = Http.Get("http://server/", it => answers.Add($"{it.Status} '{it.Body}' {it.Error}@{Time.RealNow - start:0.0}"), owner, (float?)timeout);
        Assert.Empty(answers);
        // Ten frames last 1 s, long enough for the answer due at 0.75 to arrive after the time-out
        // at 0.3; it must not call back again.
        for (int i = 1; i <= 10; i++)
        {
            Game.AdvanceFrame(0.1);
            // Without a death the comparison with null is false and the owner lives on.
            if (death * 10 == i)
                owner.Destroy();
        }

        Assert.Equal(expected == null ? [] : [$"{expected}@{when:0.0}"], answers);
        // A request whose owner died is dropped, not finished: no callback and IsDone stays false.
        Assert.Equal(expected != null, request.IsDone);
    }

    [Fact]
    public void A_real_server_is_asked_and_heard()
    {
        HttpClient.DefaultProxy = new WebProxy(); // none: that of a company cannot reach this machine
        Game.Reset(new Online());
        using var server = new HttpListener();
        string address = $"http://127.0.0.1:{FreePort()}/";
        server.Prefixes.Add(address);
        server.Start();
        // Answers a single request on another thread, because Wait keeps this one busy. The reply
        // repeats method, header and body, so one string shows that all three arrived.
        server.GetContextAsync().ContinueWith(call =>
        {
            var asked = call.Result.Request;
            var answer = call.Result.Response;
            answer.StatusCode = 402;
            answer.Close(Encoding.UTF8.GetBytes($"{asked.HttpMethod} {asked.Headers["Authorization"]} {new StreamReader(asked.InputStream).ReadToEnd()}"), false);
        });

        var posted = Wait(Http.Post(address, "a=b"u8.ToArray(), headers: new Dictionary<string, string> { ["Authorization"] = "Basic x" }));
        server.Stop();
        // Nobody listens at the address any more, so this gives status 0, whereas the 402 above
        // came with a body and an error.
        var unanswered = Wait(Http.Get(address));

        Assert.Equal((402, "POST Basic x a=b", false), (posted.Status, posted.Body, posted.Error == null));
        Assert.Equal((0, "", false), (unanswered.Status, unanswered.Body, unanswered.Error == null));
    }

    private static Request Wait(Request request)
    {
        // The game's clock stands still, so that the request does not time out on a busy machine.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            Game.AdvanceFrame(0);
            return request.IsDone;
        }, TimeSpan.FromMinutes(1)));
        return request;
    }

    private static int FreePort()
    {
        // Port 0 lets the system choose a free one; the socket is closed on return so that the
        // listener can take the port.
        using var socket = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0);
        socket.Start();
        return ((IPEndPoint)socket.LocalEndpoint).Port;
    }

    /// <summary>
    /// Serves only as an owner that can be destroyed.
    /// </summary>
    private sealed class Asker : Component;

    /// <summary>
    /// Naming IPlatform again lets this class replace IsHeadless alone; the rest stays as in
    /// HeadlessPlatform.
    /// </summary>
    private sealed class Online : HeadlessPlatform, IPlatform
    {
        bool IPlatform.IsHeadless => false;
    }
}
