using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace SERIALIZATION;

/// <summary>
/// Where fields lie within their objects. Reflection is too slow for thousands of objects, and an accessor for
/// each field takes too long to make at the first save.
/// </summary>
static class FieldOffsets
{
    static readonly FieldInfo _first = typeof(Any).GetField(nameof(Any.First))!;

    public static ref byte StartOf(object instance) => ref Unsafe.As<Any>(instance).First;

    public static ref T At<T>(ref byte start, nint offset) => ref Unsafe.As<byte, T>(ref Unsafe.AddByteOffset(ref start, offset));

    public static nint[] Of(Type type, FieldInfo[] fields)
    {
        var offsets = new nint[fields.Length];
        var method = new DynamicMethod(nameof(FieldOffsets), null, [typeof(object), typeof(nint[])], type.Module, skipVisibility: true);
        var code = method.GetILGenerator();
        for (var i = 0; i < fields.Length; i++)
        {
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(OpCodes.Ldc_I4, i);
            code.Emit(OpCodes.Ldarg_0);
            if (type.IsValueType)
                code.Emit(OpCodes.Unbox, type);
            code.Emit(OpCodes.Ldflda, fields[i]);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(OpCodes.Ldflda, _first);
            code.Emit(OpCodes.Sub);
            code.Emit(OpCodes.Stelem_I);
        }
        code.Emit(OpCodes.Ret);
        method.CreateDelegate<Action<object, nint[]>>()(RuntimeHelpers.GetUninitializedObject(type), offsets);
        return offsets;
    }

    /// <summary>Stands for any object, whose fields begin where this one's does.</summary>
    sealed class Any
    {
        public byte First;
    }
}
