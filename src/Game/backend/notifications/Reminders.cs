namespace Sevens.Backend;

/// <summary>
/// The local notification service: what falls due while the window is not focused goes to the desktop.
/// What falls due while it is focused is dropped, and nothing outlives the program.
/// </summary>
public sealed class Reminders : Component
{
    private readonly List<Reminder> scheduled = [];

    public IReadOnlyList<Reminder> Scheduled => scheduled;

    public void Schedule(TimeSpan delay, string title, string message) => scheduled.Add(new Reminder(delay, Time.UtcNow + delay, title, message));

    public void CancelAll() => scheduled.Clear();

    protected override void OnFrame()
    {
        for (int i = scheduled.Count - 1; i >= 0; i--)
        {
            var reminder = scheduled[i];
            if (reminder.Due > Time.UtcNow)
                continue;
            scheduled.RemoveAt(i);
            if (!Game.HasFocus)
                Game.Current.Platform.Notify(reminder.Title, reminder.Message);
        }
    }

    public sealed record Reminder(TimeSpan Delay, DateTime Due, string Title, string Message);
}
