namespace SERIALIZATION;

/// <summary>What a record of the stream is, by its first byte.</summary>
enum RecordKind : byte
{
    HEADER = 0,
    CLASS_AGAIN = 1,
    SYSTEM_CLASS = 4,
    CLASS = 5,
    TEXT = 6,
    ARRAY = 7,
    PRIMITIVE = 8,
    REFERENCE = 9,
    NULL = 10,
    END = 11,
    LIBRARY = 12,
    PRIMITIVE_ARRAY = 15,
    OBJECT_ARRAY = 16,
    TEXT_ARRAY = 17,
}

/// <summary>What a class record says about the type of a member.</summary>
enum MemberKind : byte
{
    PRIMITIVE = 0,
    TEXT = 1,
    OBJECT = 2,
    SYSTEM_CLASS = 3,
    CLASS = 4,
    OBJECT_ARRAY = 5,
    TEXT_ARRAY = 6,
    PRIMITIVE_ARRAY = 7,
}

enum PrimitiveKind : byte
{
    NONE = 0,
    BOOLEAN = 1,
    BYTE = 2,
    CHAR = 3,
    DECIMAL = 5,
    DOUBLE = 6,
    INT16 = 7,
    INT32 = 8,
    INT64 = 9,
    SBYTE = 10,
    SINGLE = 11,
    TIME_SPAN = 12,
    DATE_TIME = 13,
    UINT16 = 14,
    UINT32 = 15,
    UINT64 = 16,
}
