namespace Sevens.Players;

/// <summary>Four marks in the people's colours, each with an arrow at the left, right and lower edge of the screen.</summary>
internal static class OutsideArrows
{
    private const float Size = 90;

    public static void AddTo(SceneObject canvas)
    {
        for (int id = 0; id < 4; id++)
        {
            var place = RectTransform.Make("Outside", canvas);
            var color = MatchHud.PeopleColors[id];
            place.Object.Add<outsideIndicator>(indicator =>
            {
                indicator.id = id;
                indicator.imageLeft = Arrow(place, new Vector2(-880, 0), 180, color);
                indicator.imageRight = Arrow(place, new Vector2(880, 0), 0, color);
                indicator.imageDown = Arrow(place, new Vector2(0, -480), -90, color);
            });
        }
    }

    private static Image Arrow(RectTransform place, Vector2 at, float turn, Color color)
    {
        var arrow = RectTransform.Make("Arrow", place.Object).Pin(0.5f, 0.5f, at.X, at.Y, Size, Size);
        arrow.LocalEulerAngles = new Vector3(0, 0, turn);
        return arrow.Object.Add<Image>(image =>
            (image.Sprite, image.Color, image.CatchesPointer, image.Enabled) = (Resources.Need<Sprite>("UI/outside"), color, false, false));
    }
}
