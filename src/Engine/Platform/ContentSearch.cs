namespace Sevens.Engine;

/// <summary>Finds the "content" folder: beside the executable when installed, or in a parent folder during development.</summary>
public static class ContentSearch
{
    public static string? Find(string from)
    {
        for (string? at = from; at != null; at = Path.GetDirectoryName(at))
        {
            string folder = Path.Combine(at, "content");
            if (Directory.Exists(folder))
                return folder;
        }

        return null;
    }
}
