/*
 * Shows one social friend as a two-line row of the console's list. AddTo builds the controls and
 * ties the row to its console; the caller then sets Friend and calls Render, which fills the
 * labels and fetches the picture. The row's button hands the friend to the console, which prepares
 * the challenge.
 */
namespace Sevens.DevTools;

/// <summary>The row of one social friend in the test console.</summary>
public sealed class FBFriendsListElement : Component
{
    private const float PictureTimeout = 10;

    public Label hublineIDTxt = null!, fbIDTxt = null!, fbNameTxt = null!;
    public RawImage profileImage = null!;

    private BackendTester console = null!;

    public KvFacebookPlayerWithProfileImage Friend { get; set; } = null!;

    internal static FBFriendsListElement AddTo(SceneObject list, BackendTester console)
    {
        var form = ConsoleScene.AddRow(list, "friend", lines: 2, out var it);
        return it.Add<FBFriendsListElement>(row =>
        {
            row.console = console;
            row.profileImage = form.Next("picture", Form.LineHeight).Object.Add<RawImage>();
            row.fbNameTxt = form.Text("", 720);
            form.Button(row.ChallengeFriend, 280);
            row.hublineIDTxt = form.NewLine().Text("", 530);
            row.fbIDTxt = form.Text("", 530);
        });
    }

    /// <summary>
    /// Friend has to be set first, as it starts as null. Without a picture address no download
    /// starts and the picture stays as it was.
    /// </summary>
    public void Render()
    {
        hublineIDTxt.Text = Friend.HublineId;
        fbIDTxt.Text = Friend.FacebookId;
        fbNameTxt.Text = Friend.FacebookName;
        if (Friend.FacebookProfileImageLarge != "")
            console.StartRoutine(setProfileImage()); // on the console, since the row's tab may be hidden
    }

    public void ChallengeFriend()
    {
        BackLogger.Log("ChallengeFriend " + Friend.FacebookName);
        console.PrepareFBFriendChallenge(Friend);
    }

    public IEnumerator<Wait> setProfileImage()
    {
        // The console owns the request as well as the routine, so neither depends on the row being
        // visible.
        var request = Http.Get(Friend.FacebookProfileImageLarge, owner: console, timeout: PictureTimeout);
        yield return Wait.For(request);
        profileImage.Texture = request.Picture;
    }
}
