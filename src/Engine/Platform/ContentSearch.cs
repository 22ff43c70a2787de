namespace Sevens.Engine;

/// <summary>Finds the folder "content": beside the program when it is installed, further up while it is being developed.</summary>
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
