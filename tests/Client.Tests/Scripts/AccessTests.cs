/*
 * Checks from two sides which parts of the client Lua scripts can reach. One test evaluates script
 * expressions in a ScriptWorld and expects each answer to contain a given refusal or an empty
 * value. The other reads the bodies of compiled methods in three assemblies, keeps those that call
 * file, process or reflection types, and asks ScriptAccess whether scripts may use them. Writer
 * links both halves of that scan, as it turns a lambda or iterator body back into the member that
 * a script would name.
 */
using System.Diagnostics;
using System.Reflection;
using Client;
using Client.Boot.Scripts;
using Engine;
using HarmonyLib;
using Protocol;

namespace ClientTests.Scripts;

public sealed class AccessTests : IDisposable
{
    /// <summary>
    /// The test framework creates the class anew for each test and each row, so no script state
    /// passes from one attempt to the next.
    /// </summary>
    private readonly ScriptWorld _scripts = new();

    public void Dispose() => _scripts.Dispose();

    /// <summary>
    /// In the first row the chain of "or" yields nil only if none of the names exists, as a single
    /// one that did would be the answer. Later rows start from a class that scripts may have and
    /// try to get further through its members, its values or its type arguments.
    /// </summary>
    [Theory]
    [InlineData("io or os or debug or package or load or loadfile or dofile or string.dump", "nil")]
    [InlineData("require 'secret'", "there is no script \"secret\"")]
    [InlineData("class 'System.IO.File'", "there is no class")]
    [InlineData("class 'System.Diagnostics.Process'", "there is no class")]
    [InlineData("class 'System.Reflection.Assembly'", "there is no class")]
    [InlineData("class 'System.Type'", "there is no class")]
    [InlineData("class 'System.Activator'", "there is no class")]
    [InlineData("class 'System.Environment'", "there is no class")]
    [InlineData("class 'Engine.Host'", "there is no class")]
    [InlineData("class 'Engine.Settings'", "there is no class")]
    [InlineData("class 'Client.Boot.ClientSettings'", "there is no class")]
    [InlineData("class 'Client.Boot.Scripts.ScriptPackage'", "there is no class")]
    [InlineData("class 'Client.Boot.Scripts.ScriptAccess'", "there is no class")]
    [InlineData("class('System.Collections.Generic.List', class 'System.IO.File')", "there is no class")]
    [InlineData("class 'Client.Framework.Util'.GetFileText('/etc/hostname')", "has no \"GetFileText\"")]
    [InlineData("class 'Client.Net.HttpWeb'.DownloadFile", "has no \"DownloadFile\"")]
    [InlineData("class 'Engine.Window'.Shoot", "has no \"Shoot\"")]
    [InlineData("class 'Client.Framework.Util'.Assembly", "has no \"Assembly\"")]
    [InlineData("class 'Client.Framework.Util':GetType()", "has no \"GetType\"")]
    [InlineData("class 'Client.Framework.TellurFrame.MsgBase'(1):GetType()", "has no \"GetType\"")]
    [InlineData("class 'Client.Boot.AppConst'.szDownUrl:GetType()", "has no \"GetType\"")]
    [InlineData("class 'Client.Framework.Util'.md5.Methods", "has no \"Methods\"")]
    [InlineData("class 'Client.Net.HttpWeb'.Http.BaseAddress", "has no \"BaseAddress\"")]
    [InlineData("getmetatable(class 'Client.Framework.Util')", "false")]
    [InlineData("hook(class 'Client.Framework.Util', 'GetFileText', print)", "has no method")]
    [InlineData("hook(class 'Engine.Log', 'Info', print)", "cannot be replaced")]
    public void TheMachineIsOutOfReach(string attempt, string answer)
    {
        // Plain Lua would load a module from this file. Scripts of the game must not.
        File.WriteAllText("secret.lua", "return 'found'");
        // Deleting the file before the assertion keeps a failed row from leaving it in the working
        // directory.
        var result = _scripts.Try(attempt);
        File.Delete("secret.lua");
        Assert.Contains(answer, result);
    }

    // Methods that open files, but none that a script can choose.
    private static readonly HashSet<string> Harmless =
    [
        "LogToFile.Write", "LogToFile.Clean", "LogServer.UploadFile", "LogToFile.get_Files", "GameManager.ReadApkChannel", "SceneObject.AddComponent",
        "XMLGenerater.CreateXML", "XMLGenerater.Load", "Device.get_Processor", "LoadLayer.DownloadAB", "Intro.OnLoadAllComplete",
    ];

    /// <summary>A method that opens files or programs has to be closed to scripts, or be harmless and listed above.</summary>
    [Fact]
    public void NoMethodThatOpensFilesIsOpenToScripts()
    {
        // Compared with the type that declares the called method or constructor, so both
        // "File.ReadAllText" and "new FileStream" count.
        Type[] dangers =
        [
            typeof(File), typeof(Directory), typeof(FileInfo), typeof(DirectoryInfo), typeof(FileStream), typeof(StreamWriter), typeof(Process),
            typeof(Assembly), typeof(Activator),
        ];
        // Several bodies can lead to one name, such as a method and its lambdas. The set keeps
        // that name once and sorts what a failure prints.
        var open = new SortedSet<string>();
        // The three types only serve to find their assemblies. GetTypes also returns nested and
        // private types, where the bodies of lambdas and iterators are.
        foreach (var type in new[] { typeof(ClientAssembly), typeof(Host), typeof(WireSettings) }.SelectMany(t => t.Assembly.GetTypes()))
        {
            // Only declared members are taken, so an inherited method is examined once, at the
            // class that declares it.
            foreach (var method in type.GetMethods(AccessTools.allDeclared).Concat<MethodBase>(type.GetConstructors(AccessTools.allDeclared)))
            {
                // Abstract and external methods have no body to read. Those with open type
                // parameters are passed over as well.
                if (method.GetMethodBody() == null || method.ContainsGenericParameters) continue;
                // The value of an instruction is its operand, which is a MethodBase for calls and
                // for constructions.
                var opens = PatchProcessor.ReadMethodBody(method).Any(i => i.Value is MethodBase called && dangers.Contains(called.DeclaringType));
                if (opens && Writer(method) is { } writer && ScriptAccess.Allows(writer)) open.Add($"{writer.DeclaringType!.Name}.{writer.Name}");
            }
        }
        // A name that is open but not listed fails the test, while a listed name that is no longer
        // open does not.
        Assert.Equal([], open.Except(Harmless));
    }

    /// <summary>Finds the source method of a compiled one: lambdas and iterators are compiled into classes of their own.</summary>
    private static MemberInfo? Writer(MethodBase method)
    {
        // Climbs out of generated classes: for "Loader.<Load>d__5.MoveNext" the member becomes the
        // type "<Load>d__5", whose declaring type is Loader.
        MemberInfo member = method;
        while (member.DeclaringType is { } type && type.Name.Contains('<')) member = type;
        // An iterator has the source name in its type, but a lambda has it in its method:
        // "<>c.<Read>b__3_0" climbs to "<>c", which names nothing, so the method's own name
        // "<Read>b__3_0" takes precedence and gives "Read".
        var name = member.Name;
        if (method.Name.StartsWith('<')) name = method.Name;
        if (!name.StartsWith('<')) return member;
        name = name[1..name.IndexOf('>')];
        // Empty brackets, as in the constructor of "<>c", belong to no single source method, so
        // null leaves it out of the scan. Of several overloads the first stands for all.
        return name == "" ? null : member.DeclaringType!.GetMember(name, AccessTools.allDeclared).FirstOrDefault();
    }
}
