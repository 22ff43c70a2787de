/*
 * Turns physics callbacks into short sentences in a list that the test owns. On attaches it to the
 * object of a given component, and all callbacks go through Write.
 */
namespace Sevens.EngineTests.Bodies;

/// <summary>Logs the physics callbacks it gets, such as "ball enters goal".</summary>
internal sealed class Recorder : Component, ITriggerListener, ICollisionListener
{
    public List<string>? Log;
    /// <summary>
    /// Off unless asked for, because a lasting touch would add an entry in every step.
    /// </summary>
    public bool Stays;

    public static Recorder On(Component it, List<string> log, bool stays = false) => it.Object.Add<Recorder>(recorder =>
    {
        recorder.Log = log;
        recorder.Stays = stays;
    });

    void ITriggerListener.OnTriggerEnter(Collider other) => Write("enters", other);
    void ITriggerListener.OnTriggerStay(Collider other) => Write("stays in", other, Stays);
    void ITriggerListener.OnTriggerExit(Collider other) => Write("leaves", other);
    void ICollisionListener.OnCollisionEnter(in Contact contact) => Write("hits", contact.Other);
    void ICollisionListener.OnCollisionStay(in Contact contact) => Write("touches", contact.Other, Stays);
    void ICollisionListener.OnCollisionExit(in Contact contact) => Write("parts from", contact.Other);

    /// <summary>
    /// Names the object the recorder sits on, then that of the other collider, which may be a part
    /// such as a hand and not the body. Log must have been set by On, or the first entry throws.
    /// </summary>
    private void Write(string what, Collider other, bool wanted = true)
    {
        if (wanted)
            Log!.Add($"{Object.Name} {what} {other.Object.Name}");
    }
}
