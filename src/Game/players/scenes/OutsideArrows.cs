/*
 * Makes four objects centred on the HUD's own object, one per controller id, each with three arrow
 * images and a number label. Images and label start disabled, so they stay unseen until something
 * enables them. AddTo reads the HUD's plates, clock, restart prompt and people, so these must
 * exist before it runs.
 */
namespace Sevens.Players;

/// <summary>Builds the four <see cref="outsideIndicator"/> arrows, in the people's colours and with their numbers.</summary>
internal static class OutsideArrows
{
    private const float Size = 110;

    public static void AddTo(HUDManager hud)
    {
        var canvas = hud.Object;
        var restartHint = canvas.GetBelow<RestartPrompt>(hidden: true)!.panel;
        // All four indicators share this one array, and the spread takes the entries of hud.people
        // as they are now; people added later are not in it.
        RectTransform[] signs =
        [
            (RectTransform)hud.plate.Transform, (RectTransform)hud.plate2.Transform, (RectTransform)hud.clockText.Transform.Parent!,
            (RectTransform)restartHint.Transform, .. hud.people,
        ];
        for (int id = 0; id < 4; id++)
        {
            var place = RectTransform.Make("Outside", canvas).Pin(0.5f, 0.5f, 0, 0, Size, Size).Object;
            var color = MatchHud.PeopleColors[id];
            place.Add<outsideIndicator>(indicator =>
            {
                // The loop has a single id variable for all its passes, so this callback must run
                // before the loop advances. Id 0 then gets the label "1".
                indicator.id = id;
                indicator.signs = signs;
                indicator.imageLeft = Arrow(place, color);
                indicator.imageRight = Arrow(place, color);
                indicator.imageDown = Arrow(place, color);
                indicator.number = RectTransform.Make("Number", place).Fill().Object.Add<Label>(label =>
                {
                    label.Text = $"{id + 1}";
                    label.Size = 54;
                    label.Color = Color.White;
                    label.Effect = Style.TextEffect("on match");
                    label.Enabled = false;
                });
            });
        }
    }

    private static Image Arrow(SceneObject place, Color color) => RectTransform.Make("Arrow", place).Fill().Object.Add<Image>(image =>
    {
        image.Sprite = Resources.Need<Sprite>("UI/outside");
        image.Color = color;
        image.CatchesPointer = false;
        image.Enabled = false;
    });
}
