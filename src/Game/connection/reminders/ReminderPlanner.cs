/*
 * Plans notifications when the game loses focus or ends, and cancels them when the focus returns.
 * Listen has to be called once to subscribe; each planning then starts from an empty plan and
 * reads the manager's matches and the player's energy at that moment.
 */
namespace Sevens.Connection;

/// <summary>Plans the desktop notifications for the time in which the game has no focus: a sent challenge is decided, the energy is full.</summary>
internal sealed class ReminderPlanner(ConexionManager manager)
{
    private const int SecondsAfterEnd = 300;

    private static TavrelBack Back => TavrelBack.Instance;

    public void Listen()
    {
        Game.FocusChanged += OnFocusChanged;
        Game.Ending += ScheduleAllLocalNotifications;
    }

    private void OnFocusChanged(bool hasFocus)
    {
        if (hasFocus)
            Back.CancelAllLocalNotifications();
        else
            ScheduleAllLocalNotifications();
    }

    public void ScheduleAllLocalNotifications()
    {
        // Losing the focus and then ending plans twice; without this each reminder would come
        // double.
        Back.CancelAllLocalNotifications();
        foreach (var match in manager.Challenges.matches)
        {
            // A match without a timeout fails the pattern as well, as does one with less than a
            // second left.
            if (match.State != KvMatch.InProgress || !match.IsSent() || match.TurnTimeout?.SecondsRemaining is not (>= 1 and var seconds))
                continue;
            string rival = match.ReadState().challengedDisplayName;
            // With 600 seconds left, the reminder comes after 900 seconds plus SecondsToFinish.
            Schedule(seconds + TavrelBack.SecondsToFinish + SecondsAfterEnd, "Push Notification Challenge Finished", rival);
        }

        var save = PlayerSaveData.Instance;
        var values = ValuesUtility.Instance;
        if (save.energy < save.MaxEnergy())
            Schedule(values.energyRecoverSeconds * MathF.Ceiling((save.MaxEnergy() - save.energy) / values.energyRecoverCuantity), "Push Notification Energy Filled", "");
    }

    private static void Schedule(float seconds, string textKeys, string name) =>
        Back.ScheduleLocalNotification(TimeSpan.FromSeconds(seconds), Texts.Get(textKeys + " Title").Replace("XXX", name), Texts.Get(textKeys + " Message").Replace("XXX", name));
}
