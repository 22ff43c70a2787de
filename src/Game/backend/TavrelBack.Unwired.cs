namespace Sevens.Backend;

// Steps of the services that are not there yet. Delete this file when they come.
public sealed partial class TavrelBack
{
    private sealed record PushMessage(string From);

    private string? myFirebaseToken => null;

    private void StartAdverts() { }
    private void CancelAllLocalNotifications() { }
    private void StartAnalytics() { }
    private void AuthenticateGoogleUser(bool silent, Action? success, Action? error) { }
    private void InitIAPs(Action next) => next();
    private void RegisterWaitingPurchases() { }
    private void AnalyticsSetUserId(string id) { }
    private void ReportAttribution(string report) { }
    private void TryRegisterPushNotificationToken() { }
    private void OnMessageReceived(object? sender, PushMessage message) { }
}
