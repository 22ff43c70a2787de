/*
 * Builds a still line-up: QuickMatch chooses two random teams, matchData hands them over, and
 * seven men of each stand in two staggered rows, with a referee at the end of the rear one. The
 * teams must be chosen before homeTeam and awayTeam are read.
 */
namespace Sevens.Showcase;

/// <summary>The line-ups of two random teams, and the referee.</summary>
internal static class PairingScene
{
    private const float Gap = 1.35f;

    public static void Build(SceneBuilder scene)
    {
        QuickMatch.ChooseTeams();
        var home = matchData.Instance.homeTeam;
        var away = matchData.Instance.awayTeam;
        Studio.AddLawn(scene);
        Studio.AddCamera(scene, new Vector3(0, 7.5f, -15.5f), new Vector3(0, 1.2f, 0.6f), 16.5f);
        var people = scene.Add("People");
        for (int i = 0; i < 7; i++)
        {
            // With i = 0, 3 and 6 this gives -4.05, 0 and 4.05, so the row is centred. Half a gap
            // more puts the away men between those in front.
            float x = (i - 3) * Gap;
            Stand(home, i, new Vector3(x, 0, -1), 0);
            Stand(away, i, new Vector3(x + Gap / 2, 0, 2.6f), 1);
        }

        ShowMan.AddReferee(people, new Vector3(-4 * Gap, 0, 2.6f), 180);

        void Stand(matchData.Team team, int number, Vector3 at, int side) =>
            ShowMan.Stand(people, at, 180, isNear: false, dresser => dresser.InitialSetup(team.country!, team.camiseta, team.camisetaArquero, null, number, side))
                .Freeze(number == 0 ? "def idle" : "Standing Idle", number * 0.2f);
    }
}
