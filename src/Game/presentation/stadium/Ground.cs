/*
 * Loads a stadium variant and turns its model into a finished ground. AddTo reads the mood and the
 * pitch path from one text file, Build adds the surroundings, the model, the floodlight halos and
 * the score screens, and Finish adapts each part of the model by the name of its first material.
 * On the way Finish collects the banners that SetFans later tints. SetFans can be called
 * repeatedly, but needs the spectators, which AddTo assigns after Build.
 */
namespace Sevens.Presentation;

/// <summary>
/// Builds the stadium: pitch, stands, crowd and lighting. Its flags carry the tags "stadiumFlagHome",
/// "stadiumFlagAwayLong" and so on.
/// </summary>
public sealed class Ground : Component
{
    /// <summary>
    /// Lower bound for the lamps' glow: with mood.Floodlight at 0 they still glow at 0.3, while 0.8
    /// stays 0.8.
    /// </summary>
    private const float LeastGlowOfLamps = 0.3f;

    private readonly List<MeshRenderer> homeBanners = [];
    private readonly List<MeshRenderer> awayBanners = [];
    private Spectators spectators = null!;

    /// <param name="stadium">One of the files in "Stadiums", such as "EstadioNoche".</param>
    /// <param name="people">Share of the seats that are taken.</param>
    public static Ground AddTo(SceneObject parent, string stadium, float people = 0.93f)
    {
        var file = Resources.Need<TextFile>("Stadiums/" + stadium);
        var mood = Mood.Read(file);
        var ground = new SceneObject("Ground", parent).Add<Ground>();
        ground.Build(mood, Resources.Need<Texture>(JsonRecord.Read<Description>(file.Text).pitch));
        ground.spectators = new Spectators(ground.Object, people);
        // The Spectators constructor only gathers the people; Dress, called from SetFans, puts
        // them on the stands. Without this call they would be missing until the caller sets
        // colours, so they start in white.
        ground.SetFans(Color.White, Color.White);
        return ground;
    }

    /// <summary>Tints spectators, banners and bench roofs in the teams' colours.</summary>
    public void SetFans(Color home, Color away)
    {
        homeBanners.ForEach(banner => banner.Materials[0]!.Color = home);
        awayBanners.ForEach(banner => banner.Materials[0]!.Color = away);
        spectators.Dress(home, away);
    }

    private void Build(Mood mood, Texture pitch)
    {
        Object.Add<Surroundings>(surroundings =>
        {
            surroundings.Mood = mood;
            surroundings.Lamps = Floodlights.Places;
            surroundings.GrassDetail = Resources.Need<Texture>("Ground/grass-detail");
            surroundings.GrassDetail.Repeats = true;
        });

        var building = new SceneObject("Stadium", Object);
        Resources.Need<Model>("Models/stadium").AddTo(building, Material.Thing);
        // Visits the direct children only. Each needs a MeshRenderer with a material in slot 0, or
        // Finish fails.
        for (int i = 0; i < building.Transform.ChildCount; i++)
            Finish(building.Transform.ChildAt(i).Object, mood, pitch);
        Floodlights.AddTo(Object, mood);
        ScoreScreens.AddTo(Object);
    }

    private void Finish(SceneObject part, Mood mood, Texture pitch)
    {
        var renderer = part.Get<MeshRenderer>()!;
        var material = renderer.Materials[0]!;
        // Weather as factors of 0 or 1 for the materials; at most one of them is 1, and both are 0
        // in other weather.
        float rain = mood.Weather == Weather.Rain ? 1 : 0, snow = mood.Weather == Weather.Snow ? 1 : 0;
        if (material.Name is "Stands" or "Roof" or "Lamps" or "Sunflowers")
            material.CastsShadow = false; // the shadow map reaches only a part of them, another one whenever the camera moves
        switch (material.Name)
        {
            case "Pitch":
                material.Picture = pitch;
                material.Grass = snow > 0 ? 0.4f : 1;
                material.Wet = rain;
                material.CastsShadow = false;
                break;
            case "Surroundings":
                material.Wet = rain;
                material.Snow = snow;
                material.CastsShadow = false;
                break;
            case "Stands" or "Roof" or "Furniture":
                material.Snow = snow;
                break;
            case "Town":
                material.Snow = snow;
                material.CastsShadow = false;
                break;
            case "Clouds":
                material.Color = mood.Clouds;
                material.CastsShadow = false;
                break;
            case "Lamps":
                material.Glow = Math.Max(mood.Floodlight, LeastGlowOfLamps);
                break;
            case "CornerFlag":
                material.Color = Color.Parse("#ffbf1a");
                break;
            case "Screen":
                renderer.Enabled = false; // a placeholder in the model; ScoreScreens builds the real ones
                break;
            case "BannerHome":
                homeBanners.Add(renderer);
                break;
            case "BannerAway":
                awayBanners.Add(renderer);
                break;
        }

        // stadiumManager finds the flags by tag to hang the countries' textures, so the tag has to
        // equal the name in the model. Other parts keep their tag.
        if (part.Name.StartsWith("stadiumFlag", StringComparison.Ordinal))
            part.Tag = part.Name;
    }

    private sealed class Description
    {
        public string pitch = "";
    }
}
