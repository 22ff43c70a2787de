using System.Net.Http.Json;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;

namespace Sevens.ServiceTests;

public sealed class ServerTests : IAsyncLifetime
{
    private readonly Bench bench = new();
    private readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false, Expect100ContinueTimeout = TimeSpan.FromMinutes(1) });

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync()
    {
        http.Dispose();
        await bench.DisposeAsync();
    }

    [Theory]
    // route, body -> status, code
    [InlineData("/v1/LogIn", """{"playerId":"hunter2""", 400, InvalidRequest)]
    [InlineData("/v1/LogIn", "null", 400, InvalidRequest)]
    [InlineData("/v1/LogIn", """{"playerId":"hunter2"}""", 400, InvalidRequest)]
    [InlineData("/v1/LogIn", """{"playerId":"a","secret":"hunter2"}""", 401, WrongSecret)]
    [InlineData("/v1/GetPlayerData", """{"keys":[null]}""", 400, InvalidRequest)]
    [InlineData("/v1/SetPlayerData", """{"key":"a","value":"\ud800"}""", 400, InvalidRequest)]
    [InlineData("/v1/RunScript", """{"script":"a","parameters":{"a":1,"a":2}}""", 400, InvalidRequest)]
    [InlineData("/v1/GetNews", "{}", 401, NoSession)]
    [InlineData("/v1/hunter2", "{}", 404, InvalidRequest)]
    [InlineData("/v1/SetPlayerData", "10 MB", 413, InvalidRequest)]
    [InlineData("/v1/SetPlayerData", "many zeros", 400, InvalidRequest)]
    public async Task A_bad_request_gets_its_error_and_the_next_caller_is_served(string route, string body, int status, int code)
    {
        var server = await bench.Server();
        using var request = new HttpRequestMessage(HttpMethod.Post, server.Address.Origin + route);
        request.Content = new StringContent(body switch
        {
            "10 MB" => new string(' ', 10_000_000),
            "many zeros" => $$"""{"key":"a","value":[{{string.Join(',', new int[200_000])}}]}""",
            _ => body,
        });
        request.Headers.Add("Authorization", "Bearer hunter2");
        request.Headers.ExpectContinue = true;

        using var response = await http.SendAsync(request);

        Assert.Equal((status, code), ((int)response.StatusCode, (await response.Content.ReadFromJsonAsync<ServiceError>(Wire.Json))!.Code));
        Assert.DoesNotContain("hunter2", Assert.Single(bench.Log));
        Assert.Equal(HttpStatusCode.OK, (await http.GetAsync(server.Address.Origin + "/health")).StatusCode);
        await new Caller(bench.ClientOf(server.Address)).NewPlayer();
    }

    [Fact]
    public async Task A_line_that_is_too_slow_is_no_refusal()
    {
        var server = await bench.Server();
        using var line = new TcpClient();
        await line.ConnectAsync(server.EndPoint);
        await line.GetStream().WriteAsync("POST /v1/LogIn HTTP/1.1\r\nHost: a\r\nContent-Length: 100\r\n\r\n{"u8.ToArray());

        string answer = await new StreamReader(line.GetStream()).ReadToEndAsync();

        Assert.Contains($"\"code\":{Temporary}", answer); // or the game would not send it again
    }

    [Fact]
    public async Task A_flood_is_limited_and_other_sessions_go_on()
    {
        SetRates(new Rates(CallsPerSecond: 1, CallsInABurst: 10, AccountsPerHour: 2, LogInsPerMinute: 1));
        var nobody = new Caller(await bench.OverHttp());
        var ana = await nobody.NewPlayer();
        var bo = await nobody.NewPlayer();
        await Task.WhenAll(ana.News(), bo.News());

        var flood = await Task.WhenAll(Enumerable.Range(0, 100).Select(_ => ana.Service.Send(new GetNewsRequest(), ana.Session)));

        Assert.InRange(flood.Count(reply => reply.Error == null), 9, 99);
        Assert.All(flood, reply => Assert.True(reply.Error?.Code is null or RateLimit));
        await bo.News();
        await bo.Refused(RateLimit, new CreatePlayerRequest("a", "a"));
        await bo.LoggedInAgain();
        await bo.Refused(RateLimit, new SignInRequest("Ana", "password"));
        Assert.InRange(bench.Log.Count, 1, 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task Making_up_a_token_for_each_call_does_not_get_round_the_limit(bool needsSession)
    {
        SetRates(new Rates(CallsPerSecond: 1, CallsInABurst: 10, 0, 0));
        var ana = await new Caller(await bench.OverHttp()).NewPlayer();
        await ana.News();
        IRequest request = needsSession ? new GetNewsRequest() : new GetServerInformationRequest();

        var flood = await Task.WhenAll(Enumerable.Range(0, 100).Select(number => ana.Service.Send(request, $"made-up-{number}")));

        Assert.Contains(flood, reply => reply.Error?.Code == RateLimit);
        await ana.News();
    }

    [Fact]
    public async Task An_address_with_too_many_connections_is_turned_away_and_another_is_served()
    {
        var server = await bench.Server();
        async Task<string> Talk(string from, string request)
        {
            using var line = new TcpClient(new IPEndPoint(IPAddress.Parse(from), 0));
            await line.ConnectAsync(server.EndPoint);
            await line.GetStream().WriteAsync(Encoding.ASCII.GetBytes(request));
            return await new StreamReader(line.GetStream()).ReadToEndAsync();
        }

        var silent = Enumerable.Range(0, 150).Select(_ => Talk("127.0.0.1", "")).ToList();
        await Task.WhenAny(silent).WaitAsync(TimeSpan.FromSeconds(60)); // silence alone would end them after 130 s

        Assert.StartsWith("HTTP/1.1 200", await Talk("127.0.0.2", "GET /health HTTP/1.1\r\nHost: a\r\nConnection: close\r\n\r\n"));
    }

    [Theory]
    // the proxy that the setting names -> status of a second new account, forwarded for another address
    [InlineData(null, 429)]
    [InlineData("127.0.0.2", 429)]
    [InlineData("127.0.0.1", 200)]
    public async Task A_forwarded_address_is_believed_only_from_the_named_proxy(string? proxy, int status)
    {
        SetRates(new Rates(0, 0, AccountsPerHour: 1, 0));
        var server = await bench.Server(bench.Options with { Proxy = proxy == null ? null : IPAddress.Parse(proxy) });
        async Task<int> CreateFor(string address)
        {
            using var request = new HttpRequestMessage(
                HttpMethod.Post, server.Address.Origin + "/v1/CreatePlayer") { Content = JsonContent.Create(new CreatePlayerRequest("a", "a")) };
            request.Headers.Add("X-Forwarded-For", address);
            return (int)(await http.SendAsync(request)).StatusCode;
        }

        Assert.Equal((200, status), (await CreateFor("192.0.2.1"), await CreateFor("192.0.2.2")));
    }

    [Fact]
    public async Task The_made_certificate_is_kept_private_and_is_the_only_one_trusted()
    {
        string file = Certificates.OwnFile(bench.Folder);
        var address = (await bench.Server(bench.Options with { CertificateFile = file })).Address;
        var later = (await bench.Server(bench.Options with { CertificateFile = Certificates.OwnFile(bench.Folder) })).Address;

        await new Caller(bench.ClientOf(ServerAddress.Parse($"{address}".ToUpperInvariant()))).NewPlayer();
        foreach (string? fingerprint in new[] { new string('0', 64), null })
            await new Caller(bench.ClientOf(address with { Fingerprint = fingerprint })).Refused(CouldNotConnect, new LogInRequest("id", "secret"));

        Assert.Empty(bench.Log); // no log-in has arrived
        Assert.Equal(address.Fingerprint, later.Fingerprint);
        if (!OperatingSystem.IsWindows())
        {
            foreach (string kept in Directory.GetFiles(bench.Folder)) // the database too
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(kept));
        }
    }

    [Theory]
    // what an authority's certificate is for -> the host that players are told
    [InlineData("play.example.com", "play.example.com")]
    [InlineData("*.example.com", "NAME.example.com")]
    [InlineData("127.0.0.1", "127.0.0.1")]
    [InlineData("", "127.0.0.1")]
    public async Task The_printed_address_is_one_that_the_certificate_is_for(string name, string host)
    {
        using var key = ECDsa.Create();
        var request = new CertificateRequest("CN=Our club", key, HashAlgorithmName.SHA256);
        var names = new SubjectAlternativeNameBuilder();
        if (IPAddress.TryParse(name, out var address))
            names.AddIpAddress(address);
        else if (name != "")
            names.AddDnsName(name);
        if (name != "")
            request.CertificateExtensions.Add(names.Build());
        var now = DateTimeOffset.UtcNow;
        using var certificate = request.Create(new X500DistinguishedName("CN=Authority"), X509SignatureGenerator.CreateForECDsa(key), now, now.AddDays(1), [1]);
        string file = Path.Combine(bench.Folder, "given.pem");
        File.WriteAllText(file, $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}");

        var server = await bench.Server(bench.Options with { CertificateFile = file });

        Assert.Equal($"https://{host}:{server.EndPoint.Port}", $"{server.Address}");
    }

    [Theory]
    [InlineData("Host=127.0.0.1;Port=1;Password=hunter2")]
    [InlineData("Host=127.0.0.1;hunter2=1")]
    [InlineData("postgres://sevens:hunter2@127.0.0.1/sevens")]
    public async Task A_database_that_cannot_be_used_ends_the_start_without_showing_its_password(string connectionString)
    {
        var fault = await Assert.ThrowsAsync<CannotServeException>(() => bench.Server(bench.Options with { ConnectionString = connectionString }));

        Assert.DoesNotContain("hunter2", fault.ToString());
    }

    [PostgresTheory]
    [InlineData(2)]
    public async Task Servers_that_start_at_once_on_PostgreSQL_are_one_backend(int servers)
    {
        await using var shared = new Bench(onPostgres: true);
        var clients = await Task.WhenAll(Enumerable.Range(0, servers).Select(_ => Task.Run(shared.OverHttp)));
        var ana = await new Caller(clients[0]).NewPlayer();
        var bo = await new Caller(clients[0]).NewPlayer();

        await Contract.EightAnswers(ana with { Service = clients[^1] }, bo, bo with { Service = clients[^1] });
    }

    private void SetRates(Rates rates) => bench.Settings = bench.Settings with { Config = bench.Settings.Config with { Rates = rates } };
}
