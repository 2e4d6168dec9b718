namespace ENGINE.CANVAS;

/// <summary>Shows what is below it only inside its own rectangle.</summary>
public sealed class Clip : SceneComponent;
