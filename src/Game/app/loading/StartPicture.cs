/*
 * Builds a canvas in code with two pictures made by the same helper: a plain colour that fills it,
 * with no sprite, and then the logo.
 */
namespace Sevens.App;

/// <summary>The splash picture with the game's logo, shown until the first scene is built.</summary>
public static class StartPicture
{
    public static void Show()
    {
        var canvas = Canvas.Make("Start").Object;
        AddImage(canvas, null, Color.Parse("#e9503a")).Fill();
        var name = Resources.Need<Sprite>("Logo/wide");
        // The logo takes half its sprite's size: one of 800 by 200 becomes 400 by 100.
        AddImage(canvas, name, Color.White).SizeDelta = name.Size / 2;
    }

    private static RectTransform AddImage(SceneObject canvas, Sprite? picture, Color color)
    {
        var made = new SceneObject("Picture", canvas, flat: true);
        made.Add<Image>(image =>
        {
            image.Sprite = picture;
            image.Color = color;
        });
        return (RectTransform)made.Transform;
    }
}
