/*
 * Adds score, coach and user list requests as routines, plus a lookup of coaches by ID. Each
 * routine sends its call, waits until it is done and then logs an error. As iterators they do
 * nothing until they are run, so merely calling one sends no request.
 */
namespace Sevens.Competitions;

// Requests to the web service that the game does not send.
public sealed partial class userOnline
{
    private const string addOrUpdateURL = "adduser.php?", addDTURL = "adddt.php?", usersListURL = "displayusers.php";

    public IEnumerator<Wait> PostScores(int win, int lose, int draw)
    {
        var call = SendSigned(addOrUpdateURL, $"&win={win}&draw={draw}&lose={lose}");
        yield return call.UntilDone;
        call.LogError("There was an error posting the user scores: ");
    }

    /// <param name="DT">The index of a coach.</param>
    public IEnumerator<Wait> PostDT(int DT)
    {
        var call = SendSigned(addDTURL, $"&DT={DT}");
        yield return call.UntilDone;
        call.LogError("There was an error posting the DT: ");
        // Fetches the user again after the post has ended, whether or not it succeeded, since the
        // outcome is not checked here.
        StartRoutine(GetUser());
    }

    public IEnumerator<Wait> GetUsers()
    {
        var call = new WebServiceCall(ServiceSettings.Current.profileAddress, usersListURL);
        yield return call.UntilDone;
        call.LogError("There was an error getting the user list: ");
    }

    /// <returns>The first coach if none has that ID.</returns>
    public static ScriptableDT? FindDTbyID(int id)
    {
        var coaches = Resources.LoadAll<ScriptableDT>("DTs");
        if (coaches.FirstOrDefault(coach => coach.ID == id) is { } found)
            return found;
        // An unknown ID is logged and answered with the first coach loaded; null comes back only
        // when there are no coaches.
        Log.Error("DT ID not founded");
        return coaches.FirstOrDefault();
    }
}
