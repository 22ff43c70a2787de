/*
 * Starts the script, changes something, starts it again and compares the number of builds that the
 * second start asked for. Write lays out the files in a folder of the test case's own, Run
 * executes the commands there, and Dispose deletes the folder. All commands of a case share one
 * shell, so that a variable exported by the change reaches the second start.
 */
using System.Diagnostics;

namespace Sevens.DesktopTests;

/// <summary>Runs the script "play" in a small copy of the repository, with a stand-in for dotnet that counts the builds.</summary>
public sealed class PlayScriptTests : IDisposable
{
    /// <summary>
    /// Each build adds a line to the file "builds" and joins the sources into the program file, so
    /// its content changes with theirs. The last command makes the build fail if a source contains
    /// "fault", though the program file has been written by then.
    /// </summary>
    private const string Sdk = """
        #!/bin/sh
        case $1 in
        --list-sdks) echo "10.0.100 [/sdk]" ;;
        build)
            echo >> builds
            mkdir -p src/Desktop/obj src/Desktop/bin/Release/net10.0
            cat src/Game/*.cs > src/Desktop/bin/Release/net10.0/Sevens.dll
            echo {} > src/Desktop/bin/Release/net10.0/Sevens.deps.json
            ! grep -q fault src/Game/*.cs ;;
        *) echo "started with $2" ;;
        esac
        """;

    // Not in the temporary folder, where some machines start no programs.
    private readonly string root = Directory.CreateDirectory(Path.Combine(AppContext.BaseDirectory, "sevens play " + Path.GetRandomFileName())).FullName;

    [Theory]
    // what happens between two starts -> the builds of the second
    [InlineData("true", 0)]
    [InlineData("echo >> content/texts.json", 0)]
    [InlineData("find src -exec touch {} +", 0)] // a folder that was copied or checked out anew
    [InlineData("echo new >> src/Game/Ball.cs", 1)]
    [InlineData("echo new > src/Game/Ball.cs; touch -t 200001010000 src/Game/Ball.cs", 1)] // restored from a backup
    [InlineData("rm src/Game/Goal.cs", 1)]
    [InlineData("mv src/Game/Goal.cs src/Game/Net.cs", 1)]
    [InlineData("echo new >> Directory.Build.props", 1)]
    [InlineData("echo fault >> src/Game/Ball.cs; ./play; echo ball > src/Game/Ball.cs", 1)] // the failed build left a program
    [InlineData("echo other > src/Desktop/bin/Release/net10.0/Sevens.dll", 1)] // built by another tool
    [InlineData("rm -r src/Desktop/bin", 1)]
    [InlineData("export SaveFileKey=00", 1)]
    public void Play_builds_only_when_that_is_due(string change, int builds)
    {
        // The script needs a Unix shell, so on Windows the cases pass without checking anything.
        if (OperatingSystem.IsWindows())
            return;
        string script = Path.Combine(ContentSearch.Find(AppContext.BaseDirectory)!, "../play");
        foreach (var (name, text) in new[] { ("play", File.ReadAllText(script)), ("tools/native-libraries", "#!/bin/sh"), ("sdk/dotnet", Sdk) })
            File.SetUnixFileMode(Write(name, text), UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        // Each file contains its own name, so the two sources differ.
        foreach (string name in new[] { "src/Game/Ball.cs", "src/Game/Goal.cs", "Directory.Build.props", ".editorconfig", "content/texts.json" })
            Write(name, name);

        // Removing "builds" forgets the first start and whatever the change itself built. If the
        // second start builds nothing, the file is missing, wc does not run and echo gives the 0.
        string said = Run($"./play --first; {change}; rm builds; ./play --second; wc -l < builds 2> /dev/null || echo 0");

        // The last two lines are the start of the program and the count. Some versions of wc put
        // spaces before the number, hence the trimming.
        Assert.Equal(["started with --second", builds.ToString()], said.Split('\n', StringSplitOptions.RemoveEmptyEntries)[^2..].Select(line => line.Trim()));
    }

    public void Dispose() => Directory.Delete(root, recursive: true);

    private string Write(string name, string text)
    {
        string path = Path.Combine(root, name);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text + "\n");
        return path;
    }

    private string Run(string commands)
    {
        var start = new ProcessStartInfo("bash", ["-c", commands]) { WorkingDirectory = root, RedirectStandardOutput = true };
        start.Environment["PATH"] = $"{root}/sdk:{start.Environment["PATH"]}";
        using var shell = Process.Start(start)!;
        // Read to the end before waiting, or a full pipe could block the shell forever.
        string said = shell.StandardOutput.ReadToEnd();
        shell.WaitForExit();
        return said;
    }
}
