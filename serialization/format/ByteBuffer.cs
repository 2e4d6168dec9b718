using System.Runtime.CompilerServices;
using System.Text;

namespace SERIALIZATION;

/// <summary>Bytes that grow at their end.</summary>
sealed class ByteBuffer
{
    byte[] _bytes = new byte[4096];
    int _length;

    public ReadOnlySpan<byte> Written => _bytes.AsSpan(0, _length);

    public void Clear() => _length = 0;

    public void Write(RecordKind kind) => Write((byte)kind);

    /// <summary>Writes the value's own bytes, which every platform we run on keeps little end first.</summary>
    public void Write<T>(T value) where T : struct
    {
        Reserve(Unsafe.SizeOf<T>());
        Unsafe.WriteUnaligned(ref _bytes[_length], value);
        _length += Unsafe.SizeOf<T>();
    }

    public void Write(ReadOnlySpan<byte> bytes)
    {
        Reserve(bytes.Length);
        bytes.CopyTo(_bytes.AsSpan(_length));
        _length += bytes.Length;
    }

    /// <summary>Writes a text's length in bytes, seven bits at a time, then the text.</summary>
    public void Write(string text)
    {
        const int Short = 127 / 3;
        if (text.Length <= Short)
        {
            Reserve(1 + 3 * text.Length);
            var count = Encoding.UTF8.GetBytes(text, _bytes.AsSpan(_length + 1));
            _bytes[_length] = (byte)count;
            _length += 1 + count;
            return;
        }
        var length = Encoding.UTF8.GetByteCount(text);
        var rest = (uint)length;
        for (; rest > 127; rest >>= 7)
            Write((byte)(rest | 128));
        Write((byte)rest);
        Reserve(length);
        _length += Encoding.UTF8.GetBytes(text, _bytes.AsSpan(_length));
    }

    /// <summary>Writes a character by itself, without a length.</summary>
    public void WriteCharacter(char character)
    {
        Reserve(3);
        _length += Encoding.UTF8.GetBytes([character], _bytes.AsSpan(_length));
    }

    void Reserve(int count)
    {
        if (_bytes.Length - _length < count)
            Grow(count);
    }

    void Grow(int count) => Array.Resize(ref _bytes, checked((int)Math.Max(Math.Min(2L * _bytes.Length, Array.MaxLength), (long)_length + count)));
}
