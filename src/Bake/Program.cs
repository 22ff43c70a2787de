using Sevens.Bake;

// Turns the workshop's GLB files into the game's own: art/build calls it.
//   Sevens.Bake CONTENT what=path ...
// Each "file.glb=Models/name.model" or "file.glb=Models/name.clips" makes one file under the folder CONTENT.
// Pictures in a GLB file are written beside the model, except those that lie elsewhere already: "classic.jpg=Ball/Textures/ball_00".
if (args.Length < 2)
{
    Console.Error.WriteLine("Usage: Sevens.Bake CONTENT FILE.glb=PATH.model ... FILE.glb=PATH.clips ... PICTURE=PATH ...");
    return 2;
}

var content = new ContentFolder(args[0]);
var wishes = args.Skip(1).Select(wish => wish.Split('=', 2)).ToLookup(wish => Path.GetExtension(wish[^1]));
foreach (string[] known in wishes[""])
    content.KnownPictures[known[0]] = known[1];
foreach (string[] wish in wishes[".model"])
    content.Save(wish[1], ModelBaker.Bake(wish[0], content, wish[1]).Save);
foreach (string[] wish in wishes[".clips"])
    content.Save(wish[1], ClipBaker.Bake(wish[0]).Save);
return 0;
