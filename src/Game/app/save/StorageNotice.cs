namespace Sevens.App;

/// <summary>Shows a menu pop-up when a file could not be read or the game cannot save; each message appears once per run.</summary>
public sealed class StorageNotice : Component
{
    private static readonly GameSlot<StorageProblem> told = new();

    protected override void OnFrame()
    {
        var untold = DataFiles.Problems & ~told.Value;
        if (untold == StorageProblem.None || LoadMultipleScenes.Current is not { TopPopUp: null or nameof(PopUpUIID.popupTutorial) } flow || MenuInput.IsBlocked)
            return;
        var problem = untold.HasFlag(StorageProblem.CannotRead) ? StorageProblem.CannotRead : StorageProblem.CannotWrite;
        told.Value |= problem;
        string text = Texts.Get(problem == StorageProblem.CannotRead ? "storage/cannot read" : "storage/cannot write");
        flow.Tell(string.Format(text, Game.Current.Platform.DataFolder));
    }
}
