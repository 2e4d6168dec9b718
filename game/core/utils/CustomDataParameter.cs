/*
 * Pairs a key with one field for each supported type, so that content can choose what goes into a
 * Structure. The plain SetData writes the field that dataType selects; the generic methods use the
 * key alone.
 */
namespace GAME.UTILS;

/// <summary>A named value that content puts into a bag or reads from it.</summary>
public sealed class CustomDataParameter
{
    public enum CustomDataType { INT, FLOAT, STRING, VECTOR_3 }

    public string parameterID = "CUSTOM_PARAMETER_1";
    public CustomDataType dataType;
    public int valueInt;
    public float valueFloat;
    public string? valueString;
    public Vector3 valueVector3;

    public void SetData(Structure data)
    {
        switch (dataType)
        {
            case CustomDataType.INT: data.Set(parameterID, valueInt); break;
            case CustomDataType.FLOAT: data.Set(parameterID, valueFloat); break;
            case CustomDataType.STRING: data.Set(parameterID, valueString); break;
            case CustomDataType.VECTOR_3: data.Set(parameterID, valueVector3); break;
        }
    }

    public void SetData<T>(Structure data, T value) => data.Set(parameterID, value);
    /// <summary>
    /// T is the caller's choice and isn't compared with dataType.
    /// </summary>
    public T? GetData<T>(Structure data) => data.Get<T>(parameterID);
}
