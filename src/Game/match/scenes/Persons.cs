/*
 * Builds each person in two levels: a root with the rigid body, solid capsule and, for
 * footballers, the markers, and a model with the animated bones. Footballer and Goalkeeper share
 * AddFootballer, where isKeeper picks the body layer, the receiving areas, the limb blocks and the
 * effects. A footballer's model is a template of its own, kept in GamePlayer.TPose, while the
 * referee's model is built straight under the root. The small Add helpers at the end of each
 * section create the boxes, capsules and sprites.
 */
namespace Sevens.Match;

/// <summary>
/// Templates of outfielders, goalkeepers and the referee: the rigid body, its markers, and the model with the colliders
/// that receive, block and tackle. Positions are in metres from the feet; +z is forward.
/// </summary>
internal static class Persons
{
    // Cached: templates are never freed, so building them for each match would leak memory.
    private static readonly GameSlot<Template> footballer = new(() => new("Footballer", root => AddFootballer(root, isKeeper: false)));

    private static readonly GameSlot<Template> goalkeeper = new(() => new("Goalkeeper", root =>
    {
        AddFootballer(root, isKeeper: true);
        // Runs after the "Footballer" tuning at the end of AddFootballer, so the goalkeeper's
        // values are applied last.
        Tuning.Apply("Goalkeeper", root);
    }));

    private static readonly GameSlot<Template> referee = new(() => new("Referee", root =>
    {
        // Built without AddModel, so the referee has no receiving areas, hurt box or tackle
        // triggers.
        var model = new SceneObject("T-Pose_player(Clone)", root);
        FootballerModel.AddTo(model);
        root.Add<Referee>(referee => referee.modelTransform = model.Transform);
        AddSolid(root, Layers.Referee);
        Tuning.Apply("Referee", root);
    }));

    public static Template Footballer() => footballer.Value;

    public static Template Goalkeeper() => goalkeeper.Value;

    public static Template Referee() => referee.Value;

    private static void AddFootballer(SceneObject root, bool isKeeper)
    {
        root.Add<GamePlayer>(player =>
        {
            // The lambda captures isKeeper, so outfielders and goalkeepers each get their own
            // model template.
            player.TPose = new Template("T-Pose_player", model => AddModel(model, isKeeper));
            // GamePlayer needs both parts: the cover, which it scales with the charge, and the bar
            // object, which is the parent of all the blocks.
            var bar = AddShootingBar(root);
            player.shootingBar = bar.Cover;
            player.shootingBarBackground = bar.Bar;
        });
        AddSolid(root, isKeeper ? Layers.KeeperBody : Layers.Body);
        AddIndicator(root);
        _ = new SceneObject("team color", root);
        if (!isKeeper)
        {
            new SceneObject("Trail", root).Add<InstantiateTrail>();
            new SceneObject("SuperTackle", root).Add<InstantiateSuperTackleFx>();
        }

        Tuning.Apply("Footballer", root);
    }

    /// <summary>Adds the body collider and rigid body.</summary>
    private static void AddSolid(SceneObject root, int layer)
    {
        root.Layer = layer;
        root.Add<CapsuleCollider>(shape =>
        {
            // A height of 2 around a centre at y = 1 makes the capsule stand on the feet and end
            // at 2 m.
            shape.Radius = 0.4f;
            shape.Height = 2;
            shape.Center = Vector3.UnitY;
        });
        root.Add<RigidBody>(body =>
        {
            body.Mass = GamePlayer.Mass;
            body.UseGravity = false;
            // Collisions can push the body across the grass but cannot turn, tip or lift it.
            body.Frozen = Constraints.Rotation | Constraints.PositionY;
        });
    }

    // ---- the model

    private static void AddModel(SceneObject model, bool isKeeper)
    {
        // Must come first: it supplies the Animator that the next line takes as non-null, and the
        // later colliders hang on its bones.
        FootballerModel.AddTo(model);
        var body = model.Get<Animator>()!;
        var areas = new SceneObject("Areas", model);
        if (isKeeper)
        {
            // The goalkeeper's three boxes stack without a gap: 0 to 0.8, 0.8 to 1.6 and 1.6 to
            // 2.5 m. The lowest is named "Feet" but reports "HandsDown".
            AddArea(areas, "Feet", "HandsDown", new Vector3(0, 0.4f, 0), new Vector3(1.7f, 0.8f, 1.1f)).Add<DisableColliderOnDribbling>();
            AddArea(areas, "HandsMiddle", "HandsMiddle", new Vector3(0, 1.2f, 0), new Vector3(1.9f, 0.8f, 1.1f));
            AddArea(areas, "HandsUp", "HandsUp", new Vector3(0, 2.05f, 0), new Vector3(1.9f, 0.9f, 1.1f));
            AddTorso(body);
            AddBlocks(body);
        }
        else
        {
            // The outfielder's boxes leave small gaps: 0 to 0.7, 0.8 to 1.5 and 1.55 to 2.15 m.
            // This one is shifted forward, so it reaches from 0.35 m behind the feet to 0.75 m
            // ahead.
            AddArea(areas, "Feet", "Feet", new Vector3(0, 0.35f, 0.2f), new Vector3(1.1f, 0.7f, 1.1f)).Add<DisableColliderOnDribbling>();
            var chest = AddArea(areas, "Chest", "Chest", new Vector3(0, 1.15f, 0), new Vector3(1, 0.7f, 1));
            AddArea(areas, "Head", "Head", new Vector3(0, 1.85f, 0), new Vector3(1, 0.6f, 1));
            // The solid torso refers to the chest area's detector, so the chest must be made
            // before it. The goalkeeper's torso has no such link.
            AddTorso(body).Add<CollideDetectNoTrigger>(torso => torso.collideDetect = chest.Get<CollideDetect>()!);
        }

        _ = new SceneObject("colliderManoDer", body.Bone("rig:RightHand")) { Transform = { LocalPosition = new Vector3(0.083f, -0.242f, 0) } };
        _ = body.Bone("finalBall");

        // The hurt box. Its origin is high because a jump ends when this object is below y = 2; the capsule reaches
        // down to the ground to detect the landing.
        AddCapsule(model, "ReceiveDamage", Layers.Damage, new Vector3(0, 1.7f, 0), new Vector3(0, -0.8f, 0), 0.3f, 1.9f);
        // Replaces the tag that AddCapsule took from the name.
        AddCapsule(model, "PlayerTouch", Layers.Touch, new Vector3(0, 0.9f, 0), default, 0.4f, 1.8f).Tag = "Player";
        // Both boxes are centred 0.9 m ahead, so extra length grows both ways: 1.2 covers 0.3 to
        // 1.5 m, and the slide's 1.6 covers 0.1 to 1.7 m.
        AddReach(model, "TackleCollider", 1.2f);
        AddReach(model, "TackleSlideCollider", 1.6f);
    }

    private static SceneObject AddArea(SceneObject areas, string name, string where, Vector3 at, Vector3 size)
    {
        // A trigger senses overlap without stopping anything. The detector carries its own label,
        // which may differ from the object's name.
        var area = AddBox(areas, name, Layers.Areas, at, size, isTrigger: true);
        area.Add<CollideDetect>(detect => detect.Where = where);
        return area;
    }

    /// <summary>Adds a tackle trigger in front of the feet.</summary>
    private static void AddReach(SceneObject model, string name, float length) =>
        AddBox(model, name, Layers.Tackle, new Vector3(0, 0.2f, 0.9f), new Vector3(0.8f, 0.4f, length), isTrigger: true).Add<GamePlayerCollider>();

    private static SceneObject AddTorso(Animator body)
    {
        // Hanging on a spine bone makes the collider follow the animation, so it leans and dives
        // with the body.
        var torso = new SceneObject("collider_Pecho", body.Bone("rig:Spine2")) { Layer = Layers.SolidTorso };
        torso.Add<CapsuleCollider>(shape =>
        {
            shape.Radius = 0.28f;
            shape.Height = 0.6f;
        });
        return torso;
    }

    /// <summary>Adds the goalkeeper's limb colliders, which block shots. The arms can also catch the ball.</summary>
    private static void AddBlocks(Animator body)
    {
        var leg = new Vector3(0.3f, 0.5f, 0.3f);
        var arm = new Vector3(0.45f, 0.7f, 0.45f);
        // Each leg gets two boxes, on its upper and lower bone, under one shared name, so a search
        // by name cannot tell them apart.
        AddLimb("rig:RightLeg", "BlockLegsRight", new Vector3(0, -0.18f, 0), leg, 0);
        AddLimb("rig:LeftUpLeg", "BlockLegsLeft", new Vector3(0, -0.18f, 0), leg, 0);
        AddLimb("rig:RightUpLeg", "BlockLegsRight", new Vector3(0, -0.18f, 0), leg, 0);
        AddLimb("rig:LeftHand", "BlockingArmLeft", default, arm, -47);
        // The arms are not mirror images: this box hangs on the forearm with an offset, the left
        // one on the hand without. Flipping signs does not carry a change from one to the other.
        AddLimb("rig:RightForeArm", "BlockingArmRight", new Vector3(0.16f, -0.15f, 0), arm, 47);
        AddLimb("rig:LeftLeg", "BlockLegsLeft", new Vector3(0, -0.18f, 0), leg, 0);

        // turn rotates the box to match the arm's angle, in degrees.
        void AddLimb(string bone, string name, Vector3 at, Vector3 size, float turn)
        {
            var block = AddBox(body.Bone(bone), name, Layers.Block, at, size, isTrigger: false);
            block.Transform.LocalEulerAngles = new Vector3(0, 0, turn);
            block.Add<GoalieBlockCollider>(it =>
            {
                // The angle doubles as the arm test: legs pass 0, arms 47 or -47. An arm box given
                // a turn of 0 would lose its grab.
                it.canGrab = turn != 0;
                it.bounceMultiplier = 0.6f;
            });
        }
    }

    private static SceneObject AddBox(SceneObject below, string name, int layer, Vector3 at, Vector3 size, bool isTrigger)
    {
        var made = new SceneObject(name, below) { Layer = layer, Transform = { LocalPosition = at } };
        made.Add<BoxCollider>(shape =>
        {
            shape.Size = size;
            shape.IsTrigger = isTrigger;
        });
        return made;
    }

    /// <summary>
    /// The centre is relative to the object's own position. For the hurt box, 1.7 - 0.8 = 0.9, so a
    /// height of 1.9 runs from -0.05 to 1.85 m. The name also serves as the tag.
    /// </summary>
    private static SceneObject AddCapsule(SceneObject below, string name, int layer, Vector3 at, Vector3 center, float radius, float height)
    {
        var made = new SceneObject(name, below) { Layer = layer, Tag = name, Transform = { LocalPosition = at } };
        made.Add<CapsuleCollider>(shape =>
        {
            shape.Radius = radius;
            shape.Height = height;
            shape.Center = center;
            shape.IsTrigger = true;
        });
        made.Add<GamePlayerCollider>();
        return made;
    }

    // ---- charge bar and selection markers

    /// <summary>The charge bar: yellow with a red end, under a dark cover that shrinks towards its right edge as the charge grows.</summary>
    private static (Transform Cover, SceneObject Bar) AddShootingBar(SceneObject root)
    {
        const float Width = 3.6f, Height = 0.5f, Frame = 0.1f, RedShare = 0.15f;

        // Above the marker, tilted towards the match camera.
        var bar = new SceneObject("ShootingBar", root) { Transform = { LocalPosition = new Vector3(0, 4.5f, 0), LocalEulerAngles = new Vector3(26, 0, 0) } };
        // The frame sticks out 0.1 on each side, which gives 3.8 by 0.7. The blocks all lie in one
        // plane, so the orders 20 to 24 decide what covers what.
        AddBlock(bar, "Frame", 0, new Vector2(Width + 2 * Frame, Height + 2 * Frame), "ink", order: 20);
        AddBlock(bar, "Charge", 0, new Vector2(Width, Height), "sun", order: 21);
        // Its centre is 3.6 * 0.85 / 2 = 1.53 and its width 0.54, so it spans 1.26 to 1.8 and ends
        // flush with the charge.
        AddBlock(bar, "Overcharge", Width * (1 - RedShare) / 2, new Vector2(Width * RedShare, Height), "tomato", order: 22);

        // GamePlayer.UpdateBar scales the cover up to FullBar.
        var cover = new SceneObject("Cover", bar) { Transform = { LocalPosition = new Vector3(Width / 2, 0, 0), LocalScale = GamePlayer.FullBar } };
        // Dividing by the scale makes the shade measure 3.6 by 0.5 when the cover is at FullBar.
        // The cover's origin is the bar's right edge and the shade lies wholly to its left, so a
        // smaller X scale uncovers the bar from the left.
        var size = new Vector2(Width / GamePlayer.FullBar.X, Height / GamePlayer.FullBar.Y);
        AddBlock(cover, "Shade", -size.X / 2, size, "ink", order: 23).Color = Style.Color("ink").Faded(0.8f);

        // The red end shows through the cover, so that the player sees it coming.
        AddBlock(bar, "Warning", Width * (1 - RedShare) / 2, new Vector2(Width * RedShare, Height), "tomato", order: 24).Color = Style.Color("tomato").Faded(0.6f);
        return (cover.Transform, bar);
    }

    /// <summary>Adds a solid rectangle, drawn with the centre pixel of a white texture.</summary>
    private static SpriteRenderer AddBlock(SceneObject below, string name, float x, Vector2 size, string color, int order)
    {
        var white = Resources.Need<Texture>("UI/disc");
        return new SceneObject(name, below) { Layer = Layers.Marker, Transform = { LocalPosition = new Vector3(x, 0, 0) } }.Add<SpriteRenderer>(block =>
        {
            block.Sprite = new Sprite(white, new Rect(white.Width / 2f, white.Height / 2f, 1, 1));
            block.Size = size;
            block.Color = Style.Color(color);
            block.Order = order;
        });
    }

    private static void AddIndicator(SceneObject root)
    {
        // Rotated to lie flat on the grass, so local -z is up.
        var place = new SceneObject("Indicator", root) { Transform = { LocalPosition = new Vector3(0, 0.05f, 0), LocalEulerAngles = new Vector3(90, 0, 0) } };
        // The marker hangs directly under the indicator and the ring under Pivot, so turning the
        // pivot moves the ring but not the arrow or number. Both start inactive.
        var marker = new SceneObject("Marker", place) { Active = false };
        var arrow = AddSprite(marker, "Arrow", "Effects/arrow", new Vector2(1.4f), Color.White, order: 10);
        // Together with the parent's 0.05 this puts the arrow 3.3 m above the feet. The number
        // sits 0.07 higher and one order above, so it is drawn over the arrow.
        arrow.Transform.LocalPosition = new Vector3(0, 0, -3.25f);
        arrow.FacesCamera = true;
        var number = new SceneObject("Number", marker) { Layer = Layers.Marker, Transform = { LocalPosition = new Vector3(0, 0, -3.32f) } }.Add<TextRenderer>(text =>
        {
            text.Size = 0.65f;
            text.FacesCamera = true;
            text.Order = 11;
            text.Outline = 0.1f;
            text.OutlineColor = Style.Color("ink");
        });
        var pivot = new SceneObject("Pivot", place);
        var handler = new SceneObject("Ring", pivot) { Active = false };
        var circle = AddSprite(handler, "Circle", "Effects/ring", new Vector2(1.8f), Color.White);
        var knob = AddSprite(handler, "Knob", "UI/disc", new Vector2(0.4f), Color.White.Faded(0.7f));
        var shadow = AddSprite(handler, "Shadow", "Effects/shadow", new Vector2(1.1f), Color.White);
        var powerUp = AddSprite(place, "PowerUp", "Icons/power_speed", new Vector2(0.9f), Color.White, order: 10);
        // At 4.55 m the power-up sign clears the arrow and number below it.
        powerUp.Transform.LocalPosition = new Vector3(0, 0, -4.5f);
        powerUp.FacesCamera = true;
        powerUp.Object.Active = false;
        handler.Add<PlayerSelectedHandler>(ring =>
        {
            ring.knob = knob.Object;
            ring.shadow = shadow.Object;
        });
        // Comes last because it takes references to the sprites, number and pivot made above.
        place.Add<PlayerControlledIndicator>(indicator =>
        {
            indicator.colors = MatchHud.PeopleColors;
            // The array keeps this order, so a kind inserted in the middle shifts the index of
            // those after it.
            indicator.powerUpTextures = [.. new[] { "speed", "bar", "tackle", "double_goal" }.Select(kind => Resources.Need<Sprite>("Icons/power_" + kind))];
            indicator.powerUpIndicator = powerUp;
            indicator.playerNumber = number;
            indicator.pivot = pivot;
            indicator.circle = circle;
        });
    }

    /// <summary>
    /// Sprites made here share the Marker layer, which a camera plan with hidesMarkers leaves out
    /// of its view.
    /// </summary>
    private static SpriteRenderer AddSprite(SceneObject below, string name, string picture, Vector2 size, Color color, int order = 0) =>
        new SceneObject(name, below) { Layer = Layers.Marker }.Add<SpriteRenderer>(sprite =>
        {
            sprite.Sprite = Resources.Need<Sprite>(picture);
            sprite.Size = size;
            sprite.Color = color;
            sprite.Order = order;
        });
}
