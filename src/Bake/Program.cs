using Sevens.Bake;

// Turns the GLB files of the art scripts into baked models and clips: art/build calls it.
//   Sevens.Bake CONTENT what=path ...
// Each "file.glb=Models/name.model" or "file.glb=Models/name.clips" makes one file under the folder CONTENT.
// Pictures in a GLB file are written beside the model, except those that lie elsewhere already: "classic.jpg=Ball/Textures/ball_00".
if (args.Length < 2)
{
    Console.Error.WriteLine("Usage: Sevens.Bake CONTENT FILE.glb=PATH.model ... FILE.glb=PATH.clips ... PICTURE=PATH ...");
    return 2;
}

var content = new ContentFolder(args[0]);
var jobs = args.Skip(1).Select(job => job.Split('=', 2)).ToLookup(job => Path.GetExtension(job[^1]));
foreach (string[] known in jobs[""])
    content.KnownPictures[known[0]] = known[1];
foreach (string[] job in jobs[".model"])
    content.Save(job[1], ModelBaker.Bake(job[0], content, job[1]).Save);
foreach (string[] job in jobs[".clips"])
    content.Save(job[1], ClipBaker.Bake(job[0]).Save);
return 0;
