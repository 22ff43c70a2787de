using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Sevens.ServiceTests;

public sealed class ServerClientTests
{
    private const string Pin = "00112233445566778899aabbccddeeff00112233445566778899aabbccddeeff";

    [Theory]
    // as typed -> what tells this backend from others; null if it is refused
    [InlineData("http://127.0.0.1:7707", "http://127.0.0.1:7707")]
    [InlineData("http://[::1]:7707/", "http://[::1]:7707")]
    [InlineData("HTTPS://Club.Example:443/", "https://club.example")]
    [InlineData("https://192.0.2.1:7707#" + Pin, Pin)]
    [InlineData("http://club.example", null)]
    [InlineData("http://127.0.0.1.example", null)]
    [InlineData("http://127.0.0.1@club.example", null)]
    [InlineData("http://127.0.0.1#" + Pin, null)]
    [InlineData("https://club.example#0011", null)]
    [InlineData("https://club.example/path", null)]
    [InlineData("club.example:7707", null)]
    [InlineData("/etc/passwd", null)]
    public void An_address_is_safe_or_refused(string text, string? identity)
    {
        if (identity == null)
            Assert.Throws<FormatException>(() => ServerAddress.Parse(text));
        else
            Assert.Equal(identity, ServerAddress.Parse(text).Identity);
    }

    [Theory]
    [InlineData("redirect")]
    [InlineData("endless")]
    [InlineData("silent")]
    [InlineData("another program's page")]
    [InlineData("another program's error")]
    [InlineData("a list with a hole")]
    public async Task Whatever_is_not_an_answer_of_the_contract_is_a_lost_connection(string behaviour)
    {
        int calls = 0;
        using var timeOut = new CancellationTokenSource();
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, 0));
        await using var impostor = builder.Build();
        impostor.Run(Answer);
        await impostor.StartAsync();
        using var client = new ServerClient(ServerAddress.Parse(impostor.Urls.Single()));

        var reply = await client.Send(new GetPlayerMatchesRequest(), "session", timeOut.Token);

        Assert.Equal((NoConnection, 1), (reply.Error, calls));

        async Task Answer(HttpContext context)
        {
            calls++;
            var response = context.Response;
            if (!behaviour.StartsWith("another program", StringComparison.Ordinal))
                response.Headers[Wire.Header] = "1";
            switch (behaviour)
            {
                case "redirect":
                    response.Redirect("/elsewhere", permanent: false, preserveMethod: true);
                    break;
                case "endless":
                    while (!context.RequestAborted.IsCancellationRequested)
                        await response.Body.WriteAsync(new byte[65536]);
                    break;
                case "silent":
                    await timeOut.CancelAsync();
                    await Task.Delay(Timeout.Infinite, context.RequestAborted);
                    break;
                case "another program's error":
                    response.StatusCode = 401;
                    await response.WriteAsync("""{"code":1004,"description":"This refusal would make the game give up its account."}""");
                    break;
                default:
                    await response.WriteAsync(behaviour == "a list with a hole" ? """{"matches":[null]}""" : """{"matches":[]}""");
                    break;
            }
        }
    }
}
