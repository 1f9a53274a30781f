using System.Globalization;
using Pack;
using Pack.Fish;
using SkiaSharp;

// Numbers are read and written in the same way in every region.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;

// pack CONTENT BUNDLES        packs the bundles whose content has changed, and checks all templates
// sheet PICTURE.png SVG...    draws fish side by side
switch (args)
{
    case ["pack", var content, var bundles]:
        try
        {
            _ = SKImageInfo.PlatformColorType;
        }
        catch (TypeInitializationException error)
        {
            Console.Error.WriteLine($"Pack : error : the drawing library can't be loaded: {error.GetBaseException().Message.ReplaceLineEndings(" ")}");
            return 1;
        }
        return new Packer(content, bundles).Run() ? 0 : 1;
    case ["sheet", var picture, .. var drawings]:
        FishSheet.Save(picture, drawings);
        return 0;
    default:
        Console.Error.WriteLine("pack CONTENT BUNDLES | sheet PICTURE.png SVG...");
        return 2;
}
