namespace Sevens.Match;

/// <summary>
/// Arguments passed to <see cref="State.Enter"/>. Each state gives the fields a meaning of its own, so make them with a factory,
/// such as <see cref="Pass"/>.
/// </summary>
public sealed partial class FSMData
{
    public string stringData = "";
    public string stringData2 = "";
    public SceneObject? gObjData;
    public Component? monoData;
    public float floatData;
    public float floatData2;
    public int intData;
    public Vector3 vector3Data;
    public Action? actionData;
    public bool boolData;
    public bool boolData2;
    public bool boolData3;
    public GamePlayer? gamePlayerData;

    public FSMData() { }

    public FSMData(SceneObject gObjData) => this.gObjData = gObjData;

    public FSMData(string stringData) => this.stringData = stringData;

    public FSMData(Component monoData) => this.monoData = monoData;

    public FSMData(float floatData) => this.floatData = floatData;

    public FSMData(Vector3 vector3Data) => this.vector3Data = vector3Data;
}
