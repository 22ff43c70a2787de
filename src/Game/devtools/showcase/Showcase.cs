/*
 * Fills the Scenes registry with a name and a build function for each developer scene. Register
 * only hands over delegates, so a scene's content is made when its function is called. Scenes that
 * come in families are added in loops here or by a Register method of their own.
 */
namespace Sevens.Showcase;

/// <summary>Registers the developer scenes that each show one feature. Render them with tools/picture.</summary>
public static class Showcase
{
    public static void Register()
    {
        Scenes.Register("Show Ball", BallScene.Build);
        Scenes.Register("Show Shots", ShotScene.Build);
        Scenes.Register("Show Dribbling", DribblingScene.Build);
        Scenes.Register("Show Saves", SaveScene.Build);
        Scenes.Register("Show Duels", DuelScene.Build);
        Scenes.Register("Show Kicks", KickScene.Build);
        Scenes.Register("Show Coaches", CoachScene.Build);
        Scenes.Register("Show Signpost", SignScene.Build);
        Scenes.Register("Show Footballer", FootballerScene.Build);
        Scenes.Register("Show Team", TeamScene.Build);
        Scenes.Register("Show Pairing", PairingScene.Build);
        Scenes.Register("Show Wardrobe", WardrobeScene.Build);
        Scenes.Register("Show Hair", HairScene.Build);
        for (int page = 0; page < ClipScene.Pages; page++)
        {
            // Each lambda needs its own copy, because a for loop has one variable for all rounds.
            // If page were captured, each clip scene would be built with the value after the loop,
            // ClipScene.Pages, which is one past the last page.
            int number = page;
            Scenes.Register($"Show Clips {page + 1}", scene => ClipScene.Build(scene, number));
        }

        Scenes.Register("Show Crowd", CrowdScene.Build);
        Scenes.Register("Show Effects", EffectsScene.Build);
        Scenes.Register("Show Filter VHS", FilterScene.Build<VhsFilter>);
        Scenes.Register("Show Filter Arcade", FilterScene.Build<ArcadeFilter>);
        ScreenScene.Register();
        AroundMatchScene.Register();
        MatchSituationScene.Register();
        // The film gets no scene builder, and the empty callback drops whatever it is passed.
        Scenes.Register("Show Advert", _ => AdvertFilm.Play(rewards: true, static _ => { }));
        Scenes.Register("Show Page", PageScene.Build);
        Scenes.Register("Show Controls", ControlsScene.Build);
        foreach (string stadium in new[] { "EstadioMediodia", "EstadioTarde", "EstadioNoche", "EstadioNocheLlueve", "EstadioNieve" })
        {
            // A foreach variable is new in each round, so these lambdas can capture stadium
            // without a copy.
            Scenes.Register("Show Shot " + stadium, scene => MatchMoment.BuildShot(scene, stadium));
            Scenes.Register("Show Goal " + stadium, scene => MatchMoment.BuildGoal(scene, stadium));
        }
    }
}
