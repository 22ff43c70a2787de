namespace Sevens.Connection;

/// <summary>
/// What one account must remember about its challenges over a restart: which results were counted, credited and dismissed,
/// and the halves that the backend has not taken yet. Every change is stored at once.
/// </summary>
internal sealed class ChallengeBook : KvSerializable
{
    // The backend lists 40 matches at most, so older marks are never asked for again.
    private const int MostMarks = 200;

    private static readonly GameSlot<ChallengeBook?> current = new();

    /// <summary>Keys of the matches that are in the save's wins, draws and defeats.</summary>
    public List<string> counted = [];

    /// <summary>Keys of the matches whose experience was given and whose result was shown.</summary>
    public List<string> credited = [];

    public List<string> dismissed = [];
    public List<UnsentHalf> unsent = [];

    /// <summary>The whistle of the first half that was sent last. It is stored together with that half, so a killed game does not send it twice.</summary>
    public DateTime lastSent;

    /// <summary>Experience of credited matches that the bar has not got yet.</summary>
    public int waitingXp;

    private string key = "";

    /// <summary>The book of the logged-in account.</summary>
    public static ChallengeBook Current
    {
        get
        {
            string key = TavrelBack.Instance.KeyForBackend("challenges/" + TavrelBack.Instance.CurrentPlayer?.hublineID);
            if (current.Value?.key != key)
                (current.Value = KvCache.Load<ChallengeBook>(key)).key = key;
            return current.Value!;
        }
    }

    /// <returns>False when the match had this mark already.</returns>
    public bool Mark(List<string> marks, KvMatch match)
    {
        if (marks.Contains(match.Key()))
            return false;
        Keep(marks, match);
        Save();
        return true;
    }

    /// <summary>Adds a mark to a list that holds the latest ones.</summary>
    public static void Keep(List<string> marks, KvMatch match)
    {
        marks.Add(match.Key());
        while (marks.Count > MostMarks)
            marks.RemoveAt(0);
    }

    public void Save() => KvCache.Store(key, this);
}
