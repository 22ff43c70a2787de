/*
 * Starts the whole menu and holds three lists of names against one another: the files of the
 * IntegrationScene folder, the screen and pop-up enums, and the scene registry.
 */
namespace Sevens.Tests.App;

public class WholeMenuTests
{
    [Fact]
    public void Every_screen_pop_up_and_piece_is_registered()
    {
        var menu = TestMenu.Start();
        var screens = Directory.GetFiles(Path.Combine(menu.Platform.ContentFolder!, "IntegrationScene")).Select(file => Path.GetFileNameWithoutExtension(file)).ToList();

        Assert.Equal(Enum.GetNames<ScreensUIID>().Order(), screens.Order());
        // Joining the unregistered names into one string makes a failure show them.
        Assert.Equal("", string.Join(", ", screens.Concat(screens.SelectMany(MenuScene.PiecesOf)).Concat(Enum.GetNames<PopUpUIID>()).Distinct().Where(name => !Scenes.IsRegistered(name))));
    }
}
