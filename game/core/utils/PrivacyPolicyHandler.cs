using ENGINE;

namespace GAME.UTILS;

/// <summary>Marks the part of a scene that shows the privacy policy; the scene's own wires do the rest.</summary>
public sealed class PrivacyPolicyHandler : SceneComponent;
