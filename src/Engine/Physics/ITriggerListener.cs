namespace Sevens.Engine;

/// <summary>Hears of colliders that enter, stay in and leave the triggers of its object or body, or whose triggers it meets.</summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider other) { }
    void OnTriggerStay(Collider other) { }
    void OnTriggerExit(Collider other) { }
}
