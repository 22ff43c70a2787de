/*
 * Puts one footballer below a Place object, together with a SkinnerScene that dresses him and a
 * Panel that turns him and draws debug buttons. An arrow button changes a number in worn, from
 * which Try makes the item name for SkinnerScene.setItem. Two more buttons go straight to the
 * skinner below Place.
 */
namespace Sevens.Showcase;

/// <summary>A preview of all wearable items on a footballer. The arrow keys turn him.</summary>
internal static class WardrobeScene
{
    public static void Build(SceneBuilder scene)
    {
        Studio.AddLawn(scene);
        // Aims 0.8 to the left of the man, so that he appears right of the middle and the left
        // stays free for the panel.
        Studio.AddCamera(scene, new Vector3(-0.8f, 1.7f, -8), new Vector3(-0.8f, 1.15f, 0), 18);
        var place = scene.Add("Place");
        FootballerModel.AddTo(new SceneObject("T-Pose_player(Clone)", place), isFine: true);
        place.Transform.EulerAngles = new Vector3(0, 180, 0);
        place.Add<SkinnerScene>(shop =>
        {
            shop.playerAux = place;
            shop.country = Resources.Need<ScriptableCountry>("Countries/Suiza");
        });
        place.Add<Panel>();
    }

    private sealed class Panel : Component
    {
        private const float Row = 44;

        /// <summary>
        /// A name is made of item, number and suffix: number 3 on the legs shelf asks for legs_3_t.
        /// The two hands shelves differ only in suffix and count separately.
        /// </summary>
        private static readonly (string Item, string Suffix)[] shelves =
            [("hair1", ""), ("hair2", ""), ("head", ""), ("snicker", ""), ("legs", "_t"), ("torso", "_t"), ("hands", "_t"), ("hands", "_o"), ("cheer", "")];

        private readonly int[] worn = [.. shelves.Select(_ => -1)];

        protected override void OnFrame() => Transform.EulerAngles += new Vector3(0, Controls.Player(0).Axis("Move Horizontal") * -180 * Time.Delta, 0);

        protected override void OnDebugGui()
        {
            DebugGui.BeginArea(new Rect(40, 60, 460, 800));
            for (int i = 0; i < shelves.Length; i++)
            {
                var (item, suffix) = shelves[i];
                DebugGui.Box(new Rect(100, i * Row, 160, 36), $"{item}_{worn[i]}{suffix}");
                // Numbers stop at -1, the value that each shelf starts with. Upwards the panel
                // sets no limit.
                if (DebugGui.Button(new Rect(0, i * Row, 40, 36), "<"))
                    Try(i, Math.Max(-1, worn[i] - 1));
                if (DebugGui.Button(new Rect(50, i * Row, 40, 36), ">"))
                    Try(i, worn[i] + 1);
            }

            // Both buttons below bypass worn, so the labels keep the numbers last chosen with the
            // arrows.
            var dresser = Object.GetBelow<skinner>()!;
            if (DebugGui.Button(new Rect(0, (shelves.Length + 0.5f) * Row, 200, 36), "Anybody"))
                dresser.FullRandom();
            if (DebugGui.Button(new Rect(0, (shelves.Length + 1.5f) * Row, 200, 36), "Next face"))
                dresser.PlusOneCara();
            DebugGui.EndArea();
        }

        private void Try(int shelf, int number)
        {
            worn[shelf] = number;
            Object.Get<SkinnerScene>()!.setItem($"{shelves[shelf].Item}_{number}{shelves[shelf].Suffix}");
        }
    }
}
