/*
 * Copies vectors and quaternions into plain structs of floats for the serializer and back,
 * component by component.
 */
using SERIALIZATION;

namespace GAME.CORE.SAVES;

public sealed class Vector3SerializationSurrogate : ISurrogate<Vector3, Vector3SerializationSurrogate.Members>
{
    public struct Members
    {
        public float x, y, z;
    }

    public Members ToForm(Vector3 value) => new() { x = value.X, y = value.Y, z = value.Z };
    public Vector3 FromForm(Members form) => new(form.x, form.y, form.z);
}

public sealed class QuaternionSerializationSurrogate : ISurrogate<Quaternion, QuaternionSerializationSurrogate.Members>
{
    public struct Members
    {
        public float x, y, z, w;
    }

    public Members ToForm(Quaternion value) => new() { x = value.X, y = value.Y, z = value.Z, w = value.W };
    /// <summary>
    /// Nothing is normalised here: a form left at its defaults gives (0, 0, 0, 0), not the identity
    /// rotation (0, 0, 0, 1).
    /// </summary>
    public Quaternion FromForm(Members form) => new(form.x, form.y, form.z, form.w);
}
