using static Sevens.Competitions.worldCupData;

namespace Sevens.Competitions;

/// <summary>
/// The board from the round of 16 on, from "content/Screens/nations_knockout.json": both halves of the bracket run to the cup in the middle.
/// Losers are dark, and the player's way is yellow.
/// </summary>
public sealed class CupBracketView
{
    // Canvas units from the middle of the screen, y up.
    private const float OuterColumn = 858, ColumnStep = 196, TopRow = 309, RowStep = 94, LineWidth = 8;

    public readonly ScreenLayout screen;

    private readonly SceneObject[] slots;

    /// <summary>For each slot, the line to the slot that its winner takes.</summary>
    private readonly Image[][] lines;

    public CupBracketView(ScreenLayout screen)
    {
        this.screen = screen;
        lines = [.. Enumerable.Range(0, FinalSlot).Select(AddLine)];
        slots = screen.Repeat("slot", Slots, PlaceOf);
        foreach (var (slot, holder) in slots.Index())
        {
            var score = ScreenLayout.FindPlace(holder, "score");
            int inner = -Math.Sign(PlaceOf(slot).X);

            // Above his line, but a lower semi-finalist's below it: his line turns up there. The next match's panel begins beside it.
            bool isLowerSemiFinalist = slot is SemiFinalSlot + 1 or SemiFinalSlot + 3;
            score.AnchoredPosition *= isLowerSemiFinalist ? new Vector2(0.8f * inner, -1) : new Vector2(inner, 1);
        }
    }

    private static Vector2 PlaceOf(int slot)
    {
        if (slot < QuarterFinalSlot)
            return new Vector2(slot < QuarterFinalSlot / 2 ? -OuterColumn : OuterColumn, TopRow - slot % (QuarterFinalSlot / 2) * RowStep);
        int upper = 2 * (slot - QuarterFinalSlot);
        var between = (PlaceOf(upper) + PlaceOf(upper + 1)) / 2;
        return between with { X = between.X - Math.Sign(between.X) * ColumnStep };
    }

    private Image[] AddLine(int slot)
    {
        Vector2 start = PlaceOf(slot), end = PlaceOf(SlotAfter(slot));
        float bend = float.Lerp(start.X, end.X, slot < SemiFinalSlot ? 0.73f : 0.5f); // behind the score, but clear of the next match's panel
        Vector2 firstCorner = new(bend, start.Y), secondCorner = new(bend, end.Y);
        return [AddStroke(start, firstCorner), AddStroke(firstCorner, secondCorner), AddStroke(secondCorner, end)];
    }

    private Image AddStroke(Vector2 from, Vector2 to)
    {
        Vector2 middle = (from + to) / 2, size = Vector2.Abs(to - from) + new Vector2(LineWidth);
        return RectTransform.Make("line", screen.Place("lines")).Pin(0.5f, 0.5f, middle.X, middle.Y, size.X, size.Y).Object.Add<Image>();
    }

    public void Show(worldCupData cup)
    {
        var own = cup.Player.country;
        for (int slot = 0; slot < Slots; slot++)
        {
            var country = cup.CountryInSlot(slot);
            var winner = slot < FinalSlot ? cup.CountryInSlot(SlotAfter(slot)) : cup.Stage == cupState.end ? own : null;
            var flag = ScreenLayout.Find<Image>(slots[slot], "flag");
            flag.Sprite = country?.uiFlag ?? Resources.Need<Sprite>("Icons/question_mark");
            flag.Color = winner == null || winner == country ? Color.White : Style.Color("stone");
            slots[slot].Child("ring")!.Active = slot == cup.PlayerSlot;
            foreach (var stroke in lines.ElementAtOrDefault(slot) ?? [])
            {
                stroke.Color = Style.Color(country == own ? "sun" : "cream");
                if (country == own)
                    stroke.Transform.SiblingIndex = stroke.Transform.Parent!.ChildCount - 1; // over the rival's, where they share a stroke
            }
        }

        var champion = screen.Find<Image>("champion");
        champion.Object.Active = cup.Stage == cupState.end;
        champion.Sprite = own.uiFlag;
        UpdateScores(cup);
    }

    private void UpdateScores(worldCupData cup)
    {
        for (int slot = 0; slot < Slots; slot++)
            ScreenLayout.Find<Label>(slots[slot], "score").Text = ScoreText(cup, slot);
    }

    /// <summary>Such as "2", or "0(4)" after a shoot-out.</summary>
    private static string ScoreText(worldCupData cup, int slot) =>
        cup.goals[slot] == NotPlayed ? "" : cup.goalsPenaltys[slot] == NotPlayed ? $"{cup.goals[slot]}" : $"{cup.goals[slot]}({cup.goalsPenaltys[slot]})";
}
