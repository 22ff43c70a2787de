/*
 * Checks whose name, level badge and picture an AvatarLoader puts on the screen. The constructor
 * gives each case a fresh game with two people in it, the opponent Zoë and the signed-in Ana, and
 * the tests read back which of them is shown. Badge and Graphic build the few scene objects that a
 * loader writes to.
 */
namespace Sevens.Tests.Appearance;

public class AvatarTests
{
    public AvatarTests()
    {
        Game.Reset();
        Football.Register();
        new SceneObject("Services").Add<ConexionManager>().opponentInfo = new PlayerInfoAux { displayName = "Zoë_123456", lvl = 12, win = 3 };
        TavrelBack.Instance.CurrentPlayer = new KvPlayer { displayName = "Ana" };
    }

    /// <summary>
    /// In challengeReceive the sides are swapped: the enemy side shows Ana. The opponent's name
    /// loses its tail from the underscore on, and his level 12 gives the picture level_11, one
    /// lower.
    /// </summary>
    [Theory]
    // mode, opponent's side, always the own one -> whose name, level badge
    [InlineData(matchData.GameMode.challenge, true, false, "Zoë", "level_11")]
    [InlineData(matchData.GameMode.challenge, false, false, "Ana", "level_01")]
    [InlineData(matchData.GameMode.challengeReceive, true, false, "Ana", "level_01")]
    [InlineData(matchData.GameMode.challengeReceive, false, false, "Zoë", "level_11")]
    [InlineData(matchData.GameMode.challenge, true, true, "Ana", "level_01")]
    public void A_badge_shows_whoever_stands_on_its_side(matchData.GameMode mode, bool isEnemy, bool isMain, string name, string level)
    {
        // The mode must be set before the badge is made, because the badge is read straight after
        // that without a step of the game.
        matchData.Instance.gameMode = mode;
        var badge = Badge(isEnemy, isMain);

        Assert.Equal(name, badge.userName!.Text);
        Assert.Same(Resources.Load<Sprite>("DivisionImages/" + level), badge.divisionImg!.Sprite);
        Assert.Equal(Color.White, badge.Object.Get<Image>()!.Color);
    }

    [Fact]
    public void Who_has_no_picture_gets_one_by_his_name_and_a_failed_download_changes_nothing_about_that()
    {
        ServiceSettings.Current.socialNetworkAddress = "https://pictures.example";
        var picture = Graphic<Image>("Picture");
        var nobody = new PlayerInfoAux();
        AvatarLoader.UpdateAvatar(nobody, picture, "", true, false);
        // With neither a name nor a path to go by, icon 2 is expected.
        Assert.Same(Resources.Load<Sprite>("AvatarUI/avatar icon 2"), picture.Sprite);

        Http.StandIn = _ => new HttpReply(404);
        var friend = new PlayerInfoAux { displayName = "T0", fbId = "1" };
        AvatarLoader.UpdateAvatar(friend, picture, "AvatarUI/avatar icon 1", true, false);
        for (int frame = 0; frame < 5; frame++)
            Game.AdvanceStep();
        // The path passed in is that of icon 1, yet the name T0 leads to icon 8, and it is still
        // there after five steps with a 404 as the only reply.
        Assert.Same(Resources.Load<Sprite>("AvatarUI/avatar icon 8"), picture.Sprite);
    }

    [Fact]
    public void Who_is_signed_in_has_the_avatar_that_his_friends_see()
    {
        TavrelBack.Instance.CurrentPlayer!.fbID = "1";
        var own = Badge(isEnemy: false, isMain: true).Object.Get<Image>()!;
        var seen = Graphic<Image>("Seen by a friend");
        AvatarLoader.UpdateAvatar(new PlayerInfoAux { displayName = "Ana", fbId = "1" }, seen, "", true, false);

        Assert.Same(seen.Sprite, own.Sprite);
    }

    private static AvatarLoader Badge(bool isEnemy, bool isMain)
    {
        var picture = Graphic<Image>("Badge");
        // The fields are set inside the callback of Add since the tests look at the badge as soon
        // as Add returns; set afterwards, they would come too late.
        return picture.Object.Add<AvatarLoader>(badge =>
        {
            badge.enemy = isEnemy;
            badge.mainAvatar = isMain;
            badge.userName = Graphic<Label>("Name");
            badge.divisionImg = Graphic<Image>("Level");
        });
    }

    /// <summary>
    /// Each graphic gets a canvas of its own, named after it.
    /// </summary>
    private static T Graphic<T>(string name) where T : Component, new() => new SceneObject(name, Canvas.Make(name + "Canvas").Object, flat: true).Add<T>();
}
