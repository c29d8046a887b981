namespace Client;

/// <summary>Where the files lie that are delivered with the program, the first package among them.</summary>
public static class PackageFileDir
{
    public static string osDir => Storage.StreamingPath + "/" + AppConst.GetOS();
    public static string firstPackageDir => osDir + "/firstPackage";

    public static string getStreamAsset(string filename) => $"{Storage.StreamingPath}/{filename}";
    public static string getStreamAssetBigFirstPackage(string filename) => $"{osDir}/{filename}";
    public static string getStreamAssetFirstPackage(string filename) => $"{firstPackageDir}/{filename}";
    public static string getFileInFirstPackage(string filename) => $"{firstPackageDir}/{filename}";
    public static bool isFileInFirstPackage(string filename) => File.Exists(getFileInFirstPackage(filename));
    public static string getFirstDir() => firstPackageDir;

    /// <summary>A file of the first package, for the loader of addresses.</summary>
    public static string GetUrl(string filename) => "file://" + getFileInFirstPackage(filename);
}
