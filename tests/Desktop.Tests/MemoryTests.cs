/*
 * Switches between a scene that shows a kit and an empty one, and checks whether the kit's texture
 * has a copy on the graphics card.
 */
using Sevens.App;

namespace Sevens.DesktopTests;

public class MemoryTests
{
    [Fact]
    public void The_pictures_of_a_scene_leave_the_graphics_card_with_it_and_come_back_when_they_are_needed()
    {
        using var game = new WindowedGame();
        Football.Register();
        // The same sprite is held throughout, so the test sees its device copy go and return while
        // the object itself lives on.
        var kit = Resources.Need<Sprite>("Kits/Argentina_0");
        Scenes.Register("Kit", static scene => RectTransform.Make("Kit", Canvas.Make("Canvas", order: 0, scene.Add("Shop")).Object).Fill().Object
            .Add<Image>(image => image.Sprite = Resources.Need<Sprite>("Kits/Argentina_0")));
        Scenes.Register("Nothing", static _ => { });

        GoTo("Kit");
        Assert.NotNull(kit.Texture.OnDevice);
        GoTo("Nothing");
        Assert.Null(kit.Texture.OnDevice);
        GoTo("Kit");
        Assert.NotNull(kit.Texture.OnDevice);
    }

    private static void GoTo(string scene)
    {
        transitionVideoManager.Instance.GoToScene(scene, null, showInstructions: false);
        // The limit of 100 frames makes a transition that hangs fail at the check below instead of
        // running forever.
        for (int frames = 0; frames < 100 && transitionVideoManager.Instance.playing; frames++)
            Game.AdvanceFrame(0.1);
        Assert.Equal(scene, Scenes.Open[0].Name);
    }
}
