/*
 * Compares lookups in compiled code with templates in the content store. For each concrete
 * subclass of `UIObject`, the test loads its template, makes an inactive instance and reads its
 * outlets. `FindLookups` scans the IL of the class for constant names passed to `UIObject.Get`,
 * and `Has` checks each name against the outlets. Classes without a bundle in the manifest are
 * skipped.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Templates;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.UI;

/// <summary>Checks the names by which code finds the children of a screen or cell: its template must have them all.</summary>
public sealed class TemplateNamesTests : GameRun
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>The classes of all screens and cells.</summary>
    public static IEnumerable<Type> Parts => Utility.AssemblyUtility.Types
        .Where(static type => type is { IsAbstract: false, ContainsGenericParameters: false } && type.IsSubclassOf(typeof(UIObject)));

    [Fact]
    public void Templates_have_all_children_that_code_looks_up()
    {
        Open();
        var missing = new List<string>();
        foreach (var part in Parts)
        {
            if (TemplateOf(part) is not { } template)
                continue;
            var made = template.Instantiate(active: false);
            var children = made.GetComponent<IUIoutlet>()!.OutletInfos;
            // `AddRange` runs the lazy query here, while the instance still exists. Collecting the
            // gaps lets one failure list them all.
            missing.AddRange(FindLookups(part).Distinct().Where(child => !Has(children, child)).Select(child => $"{part.Name}: {child}"));
            made.Destroy();
        }
        Assert.True(missing.Count == 0, string.Join('\n', missing));
    }

    /// <summary>
    /// Without a wanted component the name alone is enough; otherwise a component of a derived
    /// class also counts.
    /// </summary>
    static bool Has(IReadOnlyDictionary<string, GameObject> children, (string Name, Type? Component) wanted) =>
        children.TryGetValue(wanted.Name, out var child) && (wanted.Component == null || child.Components.Any(wanted.Component.IsInstanceOfType));

    static Template? TemplateOf(Type part)
    {
        // The object is made without running a constructor, so `UIPath` must not depend on state
        // that one sets.
        var name = part.IsSubclassOf(typeof(BaseUI)) ? ((UIObject)RuntimeHelpers.GetUninitializedObject(part)).UIPath : "Items/" + part.Name;
        var path = AssetPath.Template("UI/" + name);
        return BundleStore.Content.Manifest.Find(AssetPath.Bundle(path)) == null ? null : BundleStore.Content.Load<Template>(path);
    }

    /// <summary>
    /// The names and components that a class passes to <see cref="UIObject.Get(string)"/> or its generic form as constants.
    /// </summary>
    static IEnumerable<(string Name, Type? Component)> FindLookups(Type type) =>
        type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)).SelectMany(FindLookups)
            .Concat(type.GetNestedTypes(Own).SelectMany(FindLookups));

    static IEnumerable<(string Name, Type? Component)> FindLookups(MethodBase method)
    {
        // Length of an instruction with its argument, and the last byte of every argument that is a string.
        const int Step = 5;
        const byte StringToken = 0x70;
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        // Constructors have no generic arguments, and asking them for these throws.
        var methodArguments = method is MethodInfo ? method.GetGenericArguments() : null;
        // Tries every byte offset, as instructions are not decoded; a match needs ten bytes, a
        // string load directly followed by a call.
        for (var i = 0; i + 2 * Step <= code.Length; i++)
        {
            // Tokens are little-endian: in 72 05 00 00 70 the token is 0x70000005, and its highest
            // byte comes last.
            var loadsText = code[i] == OpCodes.Ldstr.Value && code[i + Step - 1] == StringToken;
            var callsMethod = code[i + Step] == OpCodes.Call.Value || code[i + Step] == OpCodes.Callvirt.Value;
            if (!loadsText || !callsMethod)
                continue;
            var called = method.Module.ResolveMethod(BitConverter.ToInt32(code, i + Step + 1), typeArguments, methodArguments);
            // The plain `Get` has no generic argument, so the component is null and only the name
            // is checked.
            if (called is MethodInfo { Name: nameof(UIObject.Get) } get && get.DeclaringType == typeof(UIObject))
                yield return (method.Module.ResolveString(BitConverter.ToInt32(code, i + 1)), get.GetGenericArguments().FirstOrDefault());
        }
    }
}
