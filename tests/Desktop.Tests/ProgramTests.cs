/*
 * Starts the built program as a process of its own and judges it from outside: by exit code and
 * output, by its log file, or by the lock on its data folder. Each test gives it a temporary data
 * folder, so that runs do not meet. The process has to be gone before that folder is deleted or
 * locked again.
 */
using System.Diagnostics;

namespace Sevens.DesktopTests;

public class ProgramTests
{
    [Theory]
    // arguments, environment variable -> the error message
    [InlineData("--off-screen", "MESA_GL_VERSION_OVERRIDE=2.1", "The game needs OpenGL 3.3")]
    [InlineData("--scene nowhere", "DISPLAY=", "There is no screen to play on")]
    [InlineData("--size large", "", "--size: \"large\" is no size")]
    [InlineData("--dat elsewhere", "", "There is no option --dat")]
    [InlineData("--profile ../other", "", "--profile: A profile's name")]
    [InlineData("--server http://club.example", "", "Plain HTTP to club.example")]
    [InlineData("--off-screen", "SEVENS_SERVER_ADDRESS=club", "The server's address must")]
    [InlineData("--record-sound /nope/x.wav", "", "--record-sound: The folder")]
    [InlineData("-qortk token --off-screen --scene nowhere", "", "There is no scene")]
    [InlineData("--off-screen --scene nowhere -qortk", "", "There is no scene")]
    public void What_is_missing_is_said_in_one_line(string words, string environment, string answer)
    {
        // Cases with an environment variable run on Linux alone; elsewhere they pass unchecked.
        if (!OperatingSystem.IsLinux() && environment != "")
            return;
        string folder = Directory.CreateTempSubdirectory("sevens").FullName;
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Sevens.dll"), "--data", folder, .. words.Split(' ')])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        // Otherwise a Wayland session would still offer a screen to the case that empties DISPLAY.
        start.Environment.Remove("WAYLAND_DISPLAY");
        // "DISPLAY=" splits into the name and an empty value, so the variable is set but empty.
        if (environment != "")
            start.Environment[environment.Split('=')[0]] = environment.Split('=')[1];
        using var game = Process.Start(start)!;
        // Both streams are joined, so it does not matter which of them carries the message.
        string said = game.StandardOutput.ReadToEnd() + game.StandardError.ReadToEnd();
        game.WaitForExit();
        Directory.Delete(folder, recursive: true);

        Assert.Equal(1, game.ExitCode);
        // Exactly one line may begin with the answer; the message can go on after it.
        Assert.Single(said.Split('\n'), line => line.StartsWith(answer, StringComparison.Ordinal));
        // Lines of a .NET stack trace begin like this, so an exception that is printed whole fails
        // here.
        Assert.DoesNotContain("   at ", said, StringComparison.Ordinal);
    }

    [Fact]
    public void The_real_program_reaches_the_main_menu_without_an_error()
    {
        string folder = Directory.CreateTempSubdirectory("sevens").FullName, log = Path.Combine(folder, "log.txt");
        using var game = Process.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Sevens.dll"), "--off-screen", "--size", "160x90", "--data", folder]);
        try
        {
            // Ends when the menu is ready, the program has died or three minutes are over. The
            // checks after it tell these apart.
            for (var waited = Stopwatch.StartNew(); !game.HasExited && !ReadLog().Contains("== OnScreenReady ==") && waited.Elapsed < TimeSpan.FromMinutes(3);)
                Thread.Sleep(100);
            Assert.Contains("== OnScreenReady ==", ReadLog());
            Assert.DoesNotContain("Error: ", ReadLog());
        }
        finally
        {
            // In a finally block, so that a failed check leaves no game running and no folder
            // behind.
            game.Kill();
            game.WaitForExit();
            Directory.Delete(folder, recursive: true);
        }

        string ReadLog()
        {
            if (!File.Exists(log))
                return "";
            // The game may still have the log open for writing, so the reader has to share it for
            // both.
            using var reader = new StreamReader(new FileStream(log, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            return reader.ReadToEnd();
        }
    }

    [Fact]
    public void One_game_holds_a_data_folder_until_it_dies()
    {
        // The data folder does not exist yet; the game has to make it.
        string parent = Directory.CreateTempSubdirectory("sevens").FullName, folder = Path.Combine(parent, "data");
        using var game = Process.Start("dotnet", [Path.Combine(AppContext.BaseDirectory, "Sevens.dll"), "--off-screen", "--size", "160x90", "--data", folder]);
        try
        {
            // The log file is the sign that the game has got as far as using its folder.
            Assert.True(SpinWait.SpinUntil(() => File.Exists(Path.Combine(folder, "log.txt")), TimeSpan.FromMinutes(1)));
            // A second taker is refused with a message that mentions the option for another
            // profile.
            Assert.Contains("--profile", Assert.Throws<CannotStartException>(() => FolderLock.Take(folder)).Message);
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }

        // The game was killed and could not tidy up, yet the folder must be free again. The lock
        // is released before the folder is deleted.
        using (var again = FolderLock.Take(folder))
            Assert.NotNull(again);
        Directory.Delete(parent, recursive: true);
    }
}
