/*
 * Plays through the world tour and checks its map after draws, defeats, wins, a killed game and
 * the last stop. The tests drive a Career, which plays matches and restarts the game, and read the
 * result as a string of 14 letters from the scene.
 */
namespace Sevens.Tests.Competitions;

public sealed class TourTests
{
    /// <summary>One letter per stop: beaten, next or locked.</summary>
    private static string Map => string.Concat(Scenes.Find<WorldTourManager>()!.countries.Select(static stop =>
        stop.winImage.Object.Active ? 'x' : stop.unlockedImage.Object.Active ? 'o' : '.'));

    [Fact]
    public void Only_a_win_moves_the_tour_on_and_it_counts_once_even_if_the_game_is_killed()
    {
        using var career = new Career();
        career.OpenTour();
        Assert.Equal("o.............", Map);
        career.Play(2, 2);
        career.Play(1, 3);
        Assert.Equal("o.............", Map);
        career.Play(3, 1);
        Assert.Equal("xo............", Map);

        // The match ends and its result screen opens, but the game restarts before anybody leaves
        // that screen. The map must then show two beaten stops: not one, as if the win were lost,
        // and not three.
        career.GoToPanel();
        Assert.Equal("England", career.KickOff().team2.country!.longName);
        career.Whistle(1, 0);
        career.Menu.Load("screen_vs_result");
        career.Restart();
        career.OpenTour();
        Assert.Equal("xxo...........", Map);
    }

    [Fact]
    public void The_page_Play_opens_on_the_kit_room_once_after_a_match()
    {
        using var career = new Career();
        career.OpenTour();
        career.Play(0, 0);
        career.Menu.Press(PadButton.East);
        career.Menu.Settle();
        Assert.Equal(("screen_start", "kit room"), (career.Menu.Screen, career.Menu.Focused));
        // Leaving the page and opening it again uses up the return to the kit room.
        career.Menu.Press(PadButton.East);
        career.Menu.Choose("menu/play");
        Assert.Equal("quick match", career.Menu.Focused);
    }

    [Fact]
    public void After_the_last_stop_the_tour_ends_and_begins_again()
    {
        using var career = new Career();
        // Progress is the index of the last beaten stop and -1 means none, so 12 leaves one of the
        // 14 to win.
        Career.Save.worldTourProgress = 12;
        career.OpenTour();
        career.Play(1, 0);
        Assert.Equal(("xxxxxxxxxxxxxx", "14/14"), (Map, career.Menu.Find<Label>("progress").Text));

        WaitingOffer.PopUp = nameof(PopUpUIID.popupSurprise);
        career.Menu.Seconds(1);
        career.Menu.Choose("end");
        career.Menu.Choose("again");
        career.Menu.Seconds(1);
        Assert.Equal(("o.............", "play", null), (Map, career.Menu.Focused, career.Menu.PopUp)); // no offer before he leaves the map
        career.Restart();
        Assert.Equal(-1, Career.Save.worldTourProgress);
    }
}
