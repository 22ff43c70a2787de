namespace Sevens.Connection;

/// <summary>Copies the look of a profile into the match set-up.</summary>
internal static class ProfileLook
{
    /// <summary>Neither the team nor the three stats.</summary>
    public static void CopyLookTo(this PlayerInfoAux profile, matchData.Items look)
    {
        (look.Ball, look.Snickers, look.Cheer, look.Accessory) = (profile.Ball, profile.Snickers, profile.Cheer, profile.Accessory);
        (look.hair1, look.hair2, look.extraHair, look.head) = (profile.hair1, profile.hair2, profile.extraHair, profile.head);
        (look.leg, look.legType, look.torso, look.torsoType) = (profile.leg, profile.legType, profile.torso, profile.torsoType);
        (look.hand, look.handType, look.stadium) = (profile.hand, profile.handType, profile.stadium);
        (look.colorHair, look.colorSkin) = (profile.colorHair, profile.colorSkin);
    }
}
