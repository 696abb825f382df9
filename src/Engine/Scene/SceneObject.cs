using Velmorra.Engine.Drawing;

namespace Velmorra.Engine;

/// <summary>
/// A node of the scene tree: a name, a place, children and components. Visible things, cameras and controls derive from
/// it. Components wake when the tree enters a scene, not while it is being built.
/// </summary>
public partial class SceneObject : EngineObject
{
    bool active = true;
    int layer;

    public SceneObject()
    {
        Children = new ChildList(this);
        Components = new ComponentList(this);
    }

    public SceneObject(string name) : this() => Name = name;

    public string Name { get; set; } = "";

    /// <summary>A name that several objects can share, so that they can be counted.</summary>
    public string Tag { get; set; } = "";

    /// <summary>The render layer: each camera shows only some layers. <see cref="SetLayer"/> sets it for a whole subtree.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            Picture.OrderChanged();
        }
    }

    public SceneObject? Parent { get; private set; }
    public ChildList Children { get; }
    public ComponentList Components { get; }

    /// <summary>The template this object was copied from, if any.</summary>
    public Template? Template { get; internal set; }

    /// <summary>The object's own switch. It acts only while all ancestors are active too.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value) return;
            active = value;
            RefreshRunning();
        }
    }

    /// <summary>Active with all its ancestors, and in a scene.</summary>
    public bool IsRunning { get; private set; }

    public Scene? Scene
    {
        get
        {
            var top = this;
            while (top.Parent != null) top = top.Parent;
            return top as Scene;
        }
    }

    /// <summary>
    /// What this object changes in the drawing of itself and everything below it, such as the alpha. Null for most objects.
    /// </summary>
    internal DrawScope? OwnScope { get; private set; }

    /// <summary>The same as <see cref="OwnScope"/>, but made when it is first needed.</summary>
    internal DrawScope Scope
    {
        get
        {
            if (OwnScope != null) return OwnScope;
            Picture.OrderChanged();
            return OwnScope = new(this);
        }
    }

    /// <summary>
    /// How far outside the screen this object and everything below it can be seen, if the window has another shape than the game. It fades
    /// with the distance, and also while the object's own position goes far outside: what waits there for its entrance stays unseen.
    /// </summary>
    public float SeenBeyond { get => OwnScope?.Reach ?? 0; set => Scope.Reach = value; }

    /// <summary>
    /// The index among the children of the parent. Later ones are drawn in front if their sorting order and depth are
    /// equal.
    /// </summary>
    public int SiblingIndex
    {
        get => Parent?.Children.IndexOf(this) ?? 0;
        set => Parent?.Children.Move(this, value);
    }

    public void SetLayer(int value)
    {
        Layer = value;
        foreach (var child in Children) child.SetLayer(value);
    }

    /// <summary>
    /// Moves the object below another, or to the top of the active scene for null, keeping its
    /// place in the world if asked.
    /// </summary>
    public void SetParent(SceneObject? parent, bool keepWorldPose = false)
    {
        parent ??= Scenes.Active;
        if (parent == Parent) return;
        var pose = keepWorldPose ? WorldPose : default;
        Parent?.Children.Detach(this);
        parent.Children.Attach(this);
        Parent = parent;
        InvalidateWorld();
        OnParentChanged();
        if (keepWorldPose) WorldPose = pose;
        Picture.OrderChanged();
        RefreshRunning();
    }

    /// <summary>Destroys the object with its subtree, at the end of the frame or after a delay in seconds of game time.</summary>
    public void Destroy(float delay = 0) => Destroyer.Add(this, delay);

    protected virtual void OnParentChanged() { }

    /// <summary>Called when this object starts or stops running, before its components hear of it.</summary>
    protected virtual void OnRunningChanged() { }

    public override string ToString() => Name == "" ? GetType().Name : Name;
}
