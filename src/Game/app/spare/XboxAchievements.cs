using System.Buffers.Binary;

namespace Sevens.App;

/// <summary>A trial of a console's services: signs a user in, opens his storage, reads one blob, and logs the time of each step.</summary>
public sealed class XboxAchievements : Component
{
    public IConsoleServices console = new LocalConsoleServices();
    public int currentUser;
    public IConnectedStorage? storageObj;

    protected override void OnFirstFrame()
    {
        console.Start();
        Log.Info("Loguin In, Time:" + Time.RealNow);
        console.SignIn(allowGuests: true, OnSignInComplete);
    }

    private void OnSignInComplete(int result, int userId)
    {
        Log.Info("Signed In, creating storage, Time:" + Time.RealNow);
        currentUser = userId;
        console.CreateStorage(userId, "container", OnStorageCreated);
    }

    private void OnStorageCreated(IConnectedStorage storage)
    {
        storageObj = storage;
        Log.Info("Get Started, time:" + Time.RealNow);
        storage.ReadBlob("test", blob => Log.Info($"Get Ended, time{Time.RealNow} value:{(BinaryPrimitives.TryReadInt32LittleEndian(blob, out int value) ? value : 0)}"));
    }
}

/// <summary>The settings of a console's storage. The console's publisher assigns both ids; we have none.</summary>
public static class SampleSettings
{
    public static Dictionary<string, Dictionary<string, object>> Data { get; } = new()
    {
        ["storage"] = new() { ["TitleId"] = "", ["SCID"] = "", ["Capabilities"] = new List<string>() },
    };
}
