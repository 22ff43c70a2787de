using System.Reflection;

namespace Sevens.Engine;

/// <summary>The hooks of <see cref="Component"/>. The first four are run in passes over all components.</summary>
internal enum Hook
{
    PhysicsStep, Frame, LateFrame, DebugGui,
    Created, Enabled, Disabled, FirstFrame, Destroyed,
}

/// <summary>Cached reflection data of a component type: which hooks it overrides. Hooks that are not overridden are never called.</summary>
internal sealed class ComponentClass
{
    private static readonly Dictionary<Type, ComponentClass> known = [];

    private readonly int hooks;

    private ComponentClass(Type type)
    {
        Type = type;
        Order = type.GetCustomAttribute<CallOrderAttribute>()?.Order ?? 0;
        ListensToTriggers = type.IsAssignableTo(typeof(ITriggerListener));
        ListensToCollisions = type.IsAssignableTo(typeof(ICollisionListener));
        foreach (var hook in Enum.GetValues<Hook>())
        {
            if (Overrides(type, "On" + hook))
                hooks |= 1 << (int)hook;
        }
    }

    public Type Type { get; }
    public int Order { get; }
    public bool ListensToTriggers { get; }
    public bool ListensToCollisions { get; }

    public static ComponentClass Of(Type type)
    {
        lock (known)
        {
            if (!known.TryGetValue(type, out var found))
                known[type] = found = new ComponentClass(type);
            return found;
        }
    }

    public bool Has(Hook hook) => (hooks & (1 << (int)hook)) != 0;

    private static bool Overrides(Type type, string name) =>
        type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic, Type.EmptyTypes)?.DeclaringType != typeof(Component);
}
