/*
 * Checks that a renderer's materials belong to it alone and that particles already flying outlive
 * a stop. Each test resets the game, builds its own scene objects and reads the result back from
 * them; the particle test also steps the game and counts what is drawn.
 */
namespace Sevens.EngineTests;

public class RendererTests
{
    [Fact]
    public void Recolouring_one_leaves_all_others_alone()
    {
        Game.Reset();
        var shirt = new Material { Name = "shirt" };
        var template = new Template("Man", root => root.Add<MeshRenderer>().Materials = [shirt, null]);
        MeshRenderer first = template.Clone().Get<MeshRenderer>()!, second = template.Clone().Get<MeshRenderer>()!;

        // The colour is changed both before and after the copy is made: black must travel into the
        // copy, red must not, and neither may reach the shirt or the second clone.
        first.Materials[0]!.Color = Color.Black;
        var copy = first.Object.Clone().Get<MeshRenderer>()!;
        first.Materials[0]!.Color = new Color(1, 0, 0);

        Assert.Equal((Color.White, Color.White, Color.Black), (shirt.Color, second.Materials[0]!.Color, copy.Materials[0]!.Color));
        Assert.Null(copy.Materials[1]);
    }

    [Fact]
    public void What_is_written_into_a_slot_becomes_the_renderers_own()
    {
        Game.Reset();
        var sneakers = new Material();
        var man = new SceneObject("Man").Add<MeshRenderer>();
        man.Materials = [new Material(), null];
        var list = man.Materials;
        list[1] = sneakers;
        man.Materials = list;

        man.Materials[1]!.Color = Color.Black;
        Assert.Equal((Color.White, Color.Black), (sneakers.Color, man.Materials[1]!.Color));
    }

    [Fact]
    public void Particles_that_fly_outlive_the_stop_and_end_with_a_new_start()
    {
        Game.Reset();
        var camera = new SceneObject("Camera").Add<Camera>();
        var system = new SceneObject("Dust").Add<ParticleSystem>(dust =>
        {
            dust.Sprite = new Sprite(new Texture(1, 1));
            dust.Count = 10;
            dust.Duration = 1;
            dust.Loop = true;
            dust.Life = new Vector2(0.5f);
        });

        system.Play();
        Pass(1);
        // Ten particles in a one-second round, each living half a second, leave about five in
        // flight at a time.
        int flying = Count();
        system.Stop();
        Pass(0.24f);
        int fading = Count();
        system.Play();
        int atNewStart = Count();
        system.Stop();
        // Longer than the half second a particle lives, so even those of the new start must be
        // gone.
        Pass(0.6f);

        Assert.InRange(flying, 4, 6);
        Assert.InRange(fading, 1, flying - 1);
        Assert.Equal((0, 0), (atNewStart, Count()));

        int Count()
        {
            var list = new FlatList();
            system.AddQuads(list, new View(camera, camera.Transform.LocalToWorld, new Vector2(100, 100)));
            // Each particle is drawn as one quad of four vertices.
            return list.VertexCount / 4;
        }

        static void Pass(float seconds)
        {
            for (float t = 0; t < seconds; t += 0.04f)
                Game.AdvanceStep();
        }
    }
}
