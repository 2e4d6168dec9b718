/*
 * Hands this object, the target and a duration to CommonAnimation.MoveTo, with OnEndEvent's Invoke
 * as the callback; _duration serves where none is given.
 */
using ENGINE;

namespace GAME.PRESENTATION.COMPONENTS;

/// <summary>Moves this object to where another one is.</summary>
public sealed class MoveTransform : SceneComponent
{
    public SceneEvent OnEndEvent = new();

    float _duration = 2;

    public void Invoke(SceneObject other) => Invoke(other, _duration);
    public void Invoke(SceneObject reciever, float duration) => CommonAnimation.MoveTo(Object, reciever, OnEndEvent.Invoke, duration);
}
