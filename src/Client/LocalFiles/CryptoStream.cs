using System.Buffers;
using System.Buffers.Binary;

namespace Brasswick.Radu;

/// <summary>
/// Scrambles what passes with a repeating key and ends it with a checksum: against curious eyes and damage, not against an
/// attacker. Read to the end and close: closing tells whether the data was sound.
/// </summary>
public sealed class CryptoStream : Stream
{
    const int TrailerLength = 4;
    const string SequentialOnly = "이 스트림은 시퀀셜 접근만 지원합니다.";

    readonly Stream _baseStream;
    readonly byte[] _key;
    readonly AccessMode _accessMode;
    readonly bool _leaveOpen;
    readonly Crc32 _crc32 = new();
    long _processedBytes;
    bool _disposed;

    public CryptoStream(Stream baseStream, byte[] key, AccessMode accessMode, bool leaveOpen)
    {
        _baseStream = baseStream ?? throw new ArgumentNullException(nameof(baseStream), "기본 스트림이 null일 수 없습니다.");
        _key = key ?? throw new ArgumentNullException(nameof(key), "키가 null일 수 없습니다.");
        if (key.Length == 0) throw new ArgumentException("키는 비어 있을 수 없습니다.", nameof(key));
        _accessMode = accessMode;
        _leaveOpen = leaveOpen;
    }

    public CryptoStream(Stream baseStream, int key, AccessMode accessMode, bool leaveOpen) : this(baseStream, (uint)key, accessMode, leaveOpen)
    {
    }

    public CryptoStream(Stream baseStream, uint key, AccessMode accessMode, bool leaveOpen)
        : this(baseStream, BytesOf(key)[..4], accessMode, leaveOpen)
    {
    }

    public CryptoStream(Stream baseStream, long key, AccessMode accessMode, bool leaveOpen) : this(baseStream, (ulong)key, accessMode, leaveOpen)
    {
    }

    public CryptoStream(Stream baseStream, ulong key, AccessMode accessMode, bool leaveOpen) : this(baseStream, BytesOf(key), accessMode, leaveOpen)
    {
    }

    /// <summary>The direction.</summary>
    public enum AccessMode
    {
        Write = 0,
        Read = 1,
    }

    public override bool CanRead => _accessMode == AccessMode.Read && _baseStream.CanRead;
    public override bool CanWrite => _accessMode == AccessMode.Write && _baseStream.CanWrite;
    public override bool CanSeek => false;
    public override long Length => _baseStream.Length;

    public override long Position
    {
        get => _baseStream.Position;
        set => throw new NotSupportedException(SequentialOnly);
    }

    public override void Flush() => _baseStream.Flush();
    public override long Seek(long offset, SeekOrigin origin) => throw new NotSupportedException(SequentialOnly);
    public override void SetLength(long value) => throw new NotSupportedException(SequentialOnly);

    public override int Read(byte[] buffer, int offset, int count)
    {
        Check(buffer, offset, count);
        return Read(buffer.AsSpan(offset, count));
    }

    public override int Read(Span<byte> buffer)
    {
        var phase = Position;
        return Passed(buffer[..Math.Max(_baseStream.Read(buffer[..Room(buffer.Length)]), 0)], phase);
    }

    public override Task<int> ReadAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken)
    {
        Check(buffer, offset, count);
        return ReadAsync(buffer.AsMemory(offset, count), cancellationToken).AsTask();
    }

    public override async ValueTask<int> ReadAsync(Memory<byte> buffer, CancellationToken cancellationToken = default)
    {
        var phase = Position;
        var read = await _baseStream.ReadAsync(buffer[..Room(buffer.Length)], cancellationToken);
        return Passed(buffer.Span[..Math.Max(read, 0)], phase);
    }

    public override void Write(byte[] buffer, int offset, int count)
    {
        Check(buffer, offset, count);
        Write(buffer.AsSpan(offset, count));
    }

    public override void Write(ReadOnlySpan<byte> buffer)
    {
        if (buffer.IsEmpty) return;
        var scrambled = Scramble(buffer);
        try
        {
            _baseStream.Write(scrambled, 0, buffer.Length);
            _processedBytes += buffer.Length;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(scrambled);
        }
    }

    public override Task WriteAsync(byte[] buffer, int offset, int count, CancellationToken cancellationToken)
    {
        Check(buffer, offset, count);
        return WriteAsync(buffer.AsMemory(offset, count), cancellationToken).AsTask();
    }

    public override async ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default)
    {
        if (buffer.IsEmpty) return;
        var scrambled = Scramble(buffer.Span);
        try
        {
            await _baseStream.WriteAsync(scrambled.AsMemory(0, buffer.Length), cancellationToken);
            _processedBytes += buffer.Length;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(scrambled);
        }
    }

    protected override void Dispose(bool disposing)
    {
        if (disposing && !_disposed)
        {
            _disposed = true;
            try
            {
                if (_accessMode == AccessMode.Read) CheckTrailer();
                else _baseStream.Write(BytesOf(_crc32.Value).AsSpan(0, TrailerLength));
            }
            finally
            {
                if (!_leaveOpen) _baseStream.Dispose();
            }
        }
        base.Dispose(disposing);
    }

    void CheckTrailer()
    {
        if (_baseStream.Length != _processedBytes + TrailerLength)
            throw new InvalidOperationException("스트림이 완전히 읽히지 않아 CRC 검증을 수행할 수 없습니다.");
        _baseStream.Seek(-TrailerLength, SeekOrigin.End);
        Span<byte> trailer = stackalloc byte[TrailerLength];
        if (_baseStream.ReadAtLeast(trailer, TrailerLength, throwOnEndOfStream: false) < TrailerLength)
            throw new IOException("스트림에서 CRC 값을 읽을 수 없습니다.");
        if (BinaryPrimitives.ReadUInt32LittleEndian(trailer) != _crc32.Value) throw new InvalidDataException("데이터가 손상되었습니다.");
    }

    /// <summary>How much of a read is data: the trailer is nobody's business.</summary>
    int Room(int count) => (int)Math.Clamp(_baseStream.Length - _baseStream.Position - TrailerLength, 0, count);

    int Passed(Span<byte> buffer, long phase)
    {
        Apply(buffer, buffer, phase);
        _crc32.Update(buffer);
        _processedBytes += buffer.Length;
        return buffer.Length;
    }

    byte[] Scramble(ReadOnlySpan<byte> buffer)
    {
        _crc32.Update(buffer);
        var scrambled = ArrayPool<byte>.Shared.Rent(buffer.Length);
        Apply(buffer, scrambled, Position);
        return scrambled;
    }

    void Apply(ReadOnlySpan<byte> from, Span<byte> to, long phase)
    {
        for (var i = 0; i < from.Length; i++) to[i] = (byte)(from[i] ^ _key[(phase + i) % _key.Length]);
    }

    static byte[] BytesOf(ulong number)
    {
        var bytes = new byte[8];
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, number);
        return bytes;
    }

    static void Check(byte[] buffer, int offset, int count)
    {
        if (buffer == null) throw new ArgumentNullException(nameof(buffer), "버퍼가 null일 수 없습니다.");
        if (offset < 0) throw new ArgumentOutOfRangeException(nameof(offset), "offset은 0 이상이어야 합니다.");
        if (count < 0) throw new ArgumentOutOfRangeException(nameof(count), "count는 0 이상이어야 합니다.");
        if (offset > buffer.Length) throw new ArgumentOutOfRangeException(nameof(offset), "offset이 버퍼 길이를 초과할 수 없습니다.");
        if (count > buffer.Length - offset) throw new ArgumentOutOfRangeException(nameof(count), "count가 버퍼의 남은 공간을 초과할 수 없습니다.");
    }
}
