namespace Sevens.Players;

/// <summary>Builds the four <see cref="outsideIndicator"/> arrows, in the people's colours and with their numbers.</summary>
internal static class OutsideArrows
{
    private const float Size = 110;

    public static void AddTo(SceneObject canvas)
    {
        for (int id = 0; id < 4; id++)
        {
            var place = RectTransform.Make("Outside", canvas).Pin(0.5f, 0.5f, 0, 0, Size, Size).Object;
            var color = MatchHud.PeopleColors[id];
            place.Add<outsideIndicator>(indicator =>
            {
                indicator.id = id;
                (indicator.imageLeft, indicator.imageRight, indicator.imageDown) = (Arrow(place, color), Arrow(place, color), Arrow(place, color));
                indicator.number = RectTransform.Make("Number", place).Fill().Object.Add<Label>(label =>
                    (label.Text, label.Size, label.Color, label.Effect, label.Enabled) = ($"{id + 1}", 54, Color.White, Style.TextEffect("on match"), false));
            });
        }
    }

    private static Image Arrow(SceneObject place, Color color) => RectTransform.Make("Arrow", place).Fill().Object.Add<Image>(image =>
        (image.Sprite, image.Color, image.CatchesPointer, image.Enabled) = (Resources.Need<Sprite>("UI/outside"), color, false, false));
}
