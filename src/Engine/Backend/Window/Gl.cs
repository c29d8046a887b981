/*
 * Reaches OpenGL without a wrapper library: each public function pointer holds the address of one
 * native function, and Load fills them all. It opens the system's library, gets that library's own
 * lookup function, and lets LoadObjects, LoadDrawing and LoadShaders ask Find for one name after
 * another. Until Load has run the pointers are null and must not be called. Afterwards the calls
 * act on the OpenGL context that is current on the calling thread. Make and Free wrap the calls
 * that create and delete ids, for a single object.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The functions of OpenGL 3.3 that the backend calls, taken from the system's own library once a window is open.</summary>
static unsafe class Gl
{
    /// <summary>
    /// The numbers are OpenGL's own and must not change. CullFaceCap is the switch for Enable and
    /// Disable, since CullFace below is the function. ColorBit and DepthBit can be joined, so one
    /// Clear with 0x4100 wipes both.
    /// </summary>
    public const int
        Triangles = 4, UnsignedByte = 0x1401, UnsignedShort = 0x1403, UnsignedInt = 0x1405, Float = 0x1406,
        ArrayBuffer = 0x8892, ElementBuffer = 0x8893, UniformBuffer = 0x8A11, StaticDraw = 0x88E4, DynamicDraw = 0x88E8, StreamDraw = 0x88E0,
        Texture2D = 0x0DE1, Texture0 = 0x84C0, MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, SwizzleRgba = 0x8E46,
        Nearest = 0x2600, Linear = 0x2601, LinearMipNearest = 0x2701, LinearMipLinear = 0x2703,
        Repeat = 0x2901, ClampToEdge = 0x812F, MirroredRepeat = 0x8370, Red = 0x1903, Green = 0x1904, Rg = 0x8227, Rgba = 0x1908, Rg8 = 0x822B, Rgba8 = 0x8058, Rgba32F = 0x8814,
        One = 1, Zero = 0, UnpackAlignment = 0x0CF5, UnpackRowLength = 0x0CF2, PackAlignment = 0x0D05,
        VertexShader = 0x8B31, FragmentShader = 0x8B30, CompileStatus = 0x8B81, LinkStatus = 0x8B82,
        Framebuffer = 0x8D40, ReadFramebuffer = 0x8CA8, DrawFramebuffer = 0x8CA9, Renderbuffer = 0x8D41, ColorAttachment0 = 0x8CE0,
        DepthAttachment = 0x8D00, Depth24 = 0x81A6, FramebufferComplete = 0x8CD5, ColorBit = 0x4000, DepthBit = 0x100,
        Blend = 0x0BE2, CullFaceCap = 0x0B44, DepthTestCap = 0x0B71, ScissorTest = 0x0C11, PolygonOffsetFill = 0x8037, Front = 0x0404, Back = 0x0405,
        RendererName = 0x1F01;

    /// <summary>
    /// All of these take a count and a pointer to ids. This common shape lets Make and Free work
    /// with any of them.
    /// </summary>
    public static delegate* unmanaged<int, uint*, void> GenBuffers, DeleteBuffers, GenVertexArrays, DeleteVertexArrays, GenTextures, DeleteTextures,
        GenFramebuffers, DeleteFramebuffers, GenRenderbuffers, DeleteRenderbuffers;
    /// <summary>
    /// The target comes first, then the id. Id 0 unbinds, but for a framebuffer it chooses the
    /// window's own picture.
    /// </summary>
    public static delegate* unmanaged<int, uint, void> BindBuffer, BindTexture, BindFramebuffer, BindRenderbuffer;
    /// <summary>
    /// Takes target, size in bytes, data and usage. Null data reserves the space without filling
    /// it.
    /// </summary>
    public static delegate* unmanaged<int, nint, void*, int, void> BufferData;
    public static delegate* unmanaged<int, nint, nint, void*, void> BufferSubData;
    /// <summary>
    /// Takes target, binding point, buffer, offset and size. For uniform buffers the offset must be
    /// a multiple of the alignment that the card asks for.
    /// </summary>
    public static delegate* unmanaged<int, uint, uint, nint, nint, void> BindBufferRange;
    public static delegate* unmanaged<uint, void> BindVertexArray, EnableVertexAttribArray, DisableVertexAttribArray, CompileShader, LinkProgram, UseProgram, DeleteShader, DeleteProgram;
    /// <summary>
    /// Takes attribute, components, type, normalized, stride and place. With normalized at 1, an
    /// unsigned byte of 255 reaches the shader as 1.0. With a buffer bound to ArrayBuffer, the last
    /// value is a byte offset into it, not an address.
    /// </summary>
    public static delegate* unmanaged<uint, int, int, byte, int, void*, void> VertexAttribPointer;
    /// <summary>
    /// A divisor of 0 moves the attribute on with each vertex, 1 with each instance.
    /// </summary>
    public static delegate* unmanaged<uint, uint, void> VertexAttribDivisor, AttachShader;
    /// <summary>
    /// Sets the value that the shader reads while the attribute's array is disabled.
    /// </summary>
    public static delegate* unmanaged<uint, float, float, float, float, void> VertexAttrib4f;
    /// <summary>
    /// Takes shape, count of indices, their type and place. With an element buffer bound, the place
    /// is a byte offset into it.
    /// </summary>
    public static delegate* unmanaged<int, int, int, void*, void> DrawElements;
    public static delegate* unmanaged<int, int, int, void*, int, void> DrawElementsInstanced;
    public static delegate* unmanaged<int, int, int, void> DrawArrays, TexParameteri;
    /// <summary>
    /// SwizzleRgba needs this form, as it reads four ints, one for each channel.
    /// </summary>
    public static delegate* unmanaged<int, int, int*, void> TexParameteriv;
    /// <summary>
    /// Takes target, level, internal format, width, height, border, format, type and data. The
    /// border must be 0.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexImage2D;
    /// <summary>
    /// Has the same C# type as TexImage2D but another meaning: target, level, x, y, width, height,
    /// format, type and data. The compiler can't notice a mix-up of the two.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void> TexSubImage2D;
    public static delegate* unmanaged<int, void> GenerateMipmap, ActiveTexture, Enable, Disable, DepthFunc, CullFace, Clear;
    public static delegate* unmanaged<int, int, void> PixelStorei, Uniform1i;
    /// <summary>
    /// Takes source and destination factors for colour, then the same pair for alpha.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, void> BlendFuncSeparate;
    public static delegate* unmanaged<int, uint> CreateShader;
    public static delegate* unmanaged<uint> CreateProgram;
    /// <summary>
    /// Takes shader, count of strings, the strings and their lengths. With lengths given, the
    /// strings need no closing zero.
    /// </summary>
    public static delegate* unmanaged<uint, int, byte**, int*, void> ShaderSource;
    public static delegate* unmanaged<uint, int, int*, void> GetShaderiv, GetProgramiv;
    public static delegate* unmanaged<uint, int, int*, byte*, void> GetShaderInfoLog, GetProgramInfoLog;
    /// <summary>
    /// The name must end with a zero byte. The answer is -1 for a name the program doesn't use, and
    /// the Uniform functions ignore a location of -1.
    /// </summary>
    public static delegate* unmanaged<uint, byte*, int> GetUniformLocation;
    public static delegate* unmanaged<uint, byte*, uint> GetUniformBlockIndex;
    public static delegate* unmanaged<uint, uint, uint, void> UniformBlockBinding;
    public static delegate* unmanaged<int, int, float*, void> Uniform4fv;
    /// <summary>
    /// Takes location, count, transpose and values. With transpose at 0, OpenGL reads each matrix
    /// column by column.
    /// </summary>
    public static delegate* unmanaged<int, int, byte, float*, void> UniformMatrix4fv;
    public static delegate* unmanaged<int, int, int, uint, int, void> FramebufferTexture2D;
    public static delegate* unmanaged<int, int, int, uint, void> FramebufferRenderbuffer;
    public static delegate* unmanaged<int, int, int, int, void> RenderbufferStorage, Viewport, Scissor;
    public static delegate* unmanaged<int, int> CheckFramebufferStatus;
    /// <summary>
    /// Takes two corners of the source, two of the destination, the mask and the filter. These are
    /// x0, y0, x1, y1, not widths and heights.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void> BlitFramebuffer;
    /// <summary>
    /// The rows come from below, and PackAlignment decides how each is padded: at 4, a row of 3
    /// bytes takes 4.
    /// </summary>
    public static delegate* unmanaged<int, int, int, int, int, int, void*, void> ReadPixels;
    public static delegate* unmanaged<byte, byte, byte, byte, void> ColorMask;
    /// <summary>
    /// The byte is a truth value, 0 or 1, as in ColorMask. At 0 it also keeps Clear from wiping the
    /// depth.
    /// </summary>
    public static delegate* unmanaged<byte, void> DepthMask;
    public static delegate* unmanaged<float, float, float, float, void> ClearColor;
    public static delegate* unmanaged<float, float, void> PolygonOffset;
    /// <summary>
    /// The text ends with a zero byte and belongs to OpenGL, so it must not be freed.
    /// </summary>
    public static delegate* unmanaged<int, byte*> GetString;
    public static delegate* unmanaged<int> GetError;

    static nint library;
    /// <summary>
    /// Stays null where the library exports no lookup function; Find then goes straight to the
    /// exports.
    /// </summary>
    static delegate* unmanaged<byte*, nint> find;

    public static void Load()
    {
        // An opened library marks the work as begun, so later calls return at once.
        if (library != 0) return;
        string[] names = OperatingSystem.IsWindows() ? ["opengl32"]
            : OperatingSystem.IsMacOS() ? ["/System/Library/Frameworks/OpenGL.framework/OpenGL"]
            : ["libGL.so.1", "libGL.so"];
        // The names are tried in order. A failed try leaves zero in library, which the test after
        // the loop relies on.
        foreach (string name in names)
            if (NativeLibrary.TryLoad(name, out library)) break;
        if (library == 0) throw new DllNotFoundException("The system has no OpenGL library.");
        if (NativeLibrary.TryGetExport(library, OperatingSystem.IsWindows() ? "wglGetProcAddress" : "glXGetProcAddressARB", out nint address))
            find = (delegate* unmanaged<byte*, nint>)address;

        // These come last, because Find needs both library and find.
        LoadObjects();
        LoadDrawing();
        LoadShaders();
    }

    /// <summary>
    /// Find gives a bare address, so nothing checks the casts here and in the next two methods.
    /// Each must match the native parameters in number, order and size; a wrong one compiles and
    /// fails only when it is called.
    /// </summary>
    static void LoadObjects()
    {
        GenBuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenBuffers"u8);
        DeleteBuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteBuffers"u8);
        GenVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glGenVertexArrays"u8);
        DeleteVertexArrays = (delegate* unmanaged<int, uint*, void>)Find("glDeleteVertexArrays"u8);
        GenTextures = (delegate* unmanaged<int, uint*, void>)Find("glGenTextures"u8);
        DeleteTextures = (delegate* unmanaged<int, uint*, void>)Find("glDeleteTextures"u8);
        GenFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenFramebuffers"u8);
        DeleteFramebuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteFramebuffers"u8);
        GenRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glGenRenderbuffers"u8);
        DeleteRenderbuffers = (delegate* unmanaged<int, uint*, void>)Find("glDeleteRenderbuffers"u8);
        BindBuffer = (delegate* unmanaged<int, uint, void>)Find("glBindBuffer"u8);
        BindTexture = (delegate* unmanaged<int, uint, void>)Find("glBindTexture"u8);
        BindFramebuffer = (delegate* unmanaged<int, uint, void>)Find("glBindFramebuffer"u8);
        BindRenderbuffer = (delegate* unmanaged<int, uint, void>)Find("glBindRenderbuffer"u8);
        BufferData = (delegate* unmanaged<int, nint, void*, int, void>)Find("glBufferData"u8);
        BufferSubData = (delegate* unmanaged<int, nint, nint, void*, void>)Find("glBufferSubData"u8);
        BindBufferRange = (delegate* unmanaged<int, uint, uint, nint, nint, void>)Find("glBindBufferRange"u8);
        TexParameteri = (delegate* unmanaged<int, int, int, void>)Find("glTexParameteri"u8);
        TexParameteriv = (delegate* unmanaged<int, int, int*, void>)Find("glTexParameteriv"u8);
        TexImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexImage2D"u8);
        TexSubImage2D = (delegate* unmanaged<int, int, int, int, int, int, int, int, void*, void>)Find("glTexSubImage2D"u8);
        GenerateMipmap = (delegate* unmanaged<int, void>)Find("glGenerateMipmap"u8);
        ActiveTexture = (delegate* unmanaged<int, void>)Find("glActiveTexture"u8);
        PixelStorei = (delegate* unmanaged<int, int, void>)Find("glPixelStorei"u8);
        FramebufferTexture2D = (delegate* unmanaged<int, int, int, uint, int, void>)Find("glFramebufferTexture2D"u8);
        FramebufferRenderbuffer = (delegate* unmanaged<int, int, int, uint, void>)Find("glFramebufferRenderbuffer"u8);
        RenderbufferStorage = (delegate* unmanaged<int, int, int, int, void>)Find("glRenderbufferStorage"u8);
        CheckFramebufferStatus = (delegate* unmanaged<int, int>)Find("glCheckFramebufferStatus"u8);
        BlitFramebuffer = (delegate* unmanaged<int, int, int, int, int, int, int, int, int, int, void>)Find("glBlitFramebuffer"u8);
        ReadPixels = (delegate* unmanaged<int, int, int, int, int, int, void*, void>)Find("glReadPixels"u8);
        GetString = (delegate* unmanaged<int, byte*>)Find("glGetString"u8);
        GetError = (delegate* unmanaged<int>)Find("glGetError"u8);
    }

    static void LoadDrawing()
    {
        BindVertexArray = (delegate* unmanaged<uint, void>)Find("glBindVertexArray"u8);
        EnableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glEnableVertexAttribArray"u8);
        DisableVertexAttribArray = (delegate* unmanaged<uint, void>)Find("glDisableVertexAttribArray"u8);
        VertexAttribPointer = (delegate* unmanaged<uint, int, int, byte, int, void*, void>)Find("glVertexAttribPointer"u8);
        VertexAttribDivisor = (delegate* unmanaged<uint, uint, void>)Find("glVertexAttribDivisor"u8);
        VertexAttrib4f = (delegate* unmanaged<uint, float, float, float, float, void>)Find("glVertexAttrib4f"u8);
        DrawElements = (delegate* unmanaged<int, int, int, void*, void>)Find("glDrawElements"u8);
        DrawElementsInstanced = (delegate* unmanaged<int, int, int, void*, int, void>)Find("glDrawElementsInstanced"u8);
        DrawArrays = (delegate* unmanaged<int, int, int, void>)Find("glDrawArrays"u8);
        Enable = (delegate* unmanaged<int, void>)Find("glEnable"u8);
        Disable = (delegate* unmanaged<int, void>)Find("glDisable"u8);
        BlendFuncSeparate = (delegate* unmanaged<int, int, int, int, void>)Find("glBlendFuncSeparate"u8);
        DepthFunc = (delegate* unmanaged<int, void>)Find("glDepthFunc"u8);
        DepthMask = (delegate* unmanaged<byte, void>)Find("glDepthMask"u8);
        ColorMask = (delegate* unmanaged<byte, byte, byte, byte, void>)Find("glColorMask"u8);
        CullFace = (delegate* unmanaged<int, void>)Find("glCullFace"u8);
        Clear = (delegate* unmanaged<int, void>)Find("glClear"u8);
        ClearColor = (delegate* unmanaged<float, float, float, float, void>)Find("glClearColor"u8);
        Viewport = (delegate* unmanaged<int, int, int, int, void>)Find("glViewport"u8);
        Scissor = (delegate* unmanaged<int, int, int, int, void>)Find("glScissor"u8);
        PolygonOffset = (delegate* unmanaged<float, float, void>)Find("glPolygonOffset"u8);
    }

    static void LoadShaders()
    {
        CreateShader = (delegate* unmanaged<int, uint>)Find("glCreateShader"u8);
        ShaderSource = (delegate* unmanaged<uint, int, byte**, int*, void>)Find("glShaderSource"u8);
        CompileShader = (delegate* unmanaged<uint, void>)Find("glCompileShader"u8);
        GetShaderiv = (delegate* unmanaged<uint, int, int*, void>)Find("glGetShaderiv"u8);
        GetShaderInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetShaderInfoLog"u8);
        DeleteShader = (delegate* unmanaged<uint, void>)Find("glDeleteShader"u8);
        CreateProgram = (delegate* unmanaged<uint>)Find("glCreateProgram"u8);
        AttachShader = (delegate* unmanaged<uint, uint, void>)Find("glAttachShader"u8);
        LinkProgram = (delegate* unmanaged<uint, void>)Find("glLinkProgram"u8);
        GetProgramiv = (delegate* unmanaged<uint, int, int*, void>)Find("glGetProgramiv"u8);
        GetProgramInfoLog = (delegate* unmanaged<uint, int, int*, byte*, void>)Find("glGetProgramInfoLog"u8);
        UseProgram = (delegate* unmanaged<uint, void>)Find("glUseProgram"u8);
        DeleteProgram = (delegate* unmanaged<uint, void>)Find("glDeleteProgram"u8);
        GetUniformLocation = (delegate* unmanaged<uint, byte*, int>)Find("glGetUniformLocation"u8);
        GetUniformBlockIndex = (delegate* unmanaged<uint, byte*, uint>)Find("glGetUniformBlockIndex"u8);
        UniformBlockBinding = (delegate* unmanaged<uint, uint, uint, void>)Find("glUniformBlockBinding"u8);
        Uniform1i = (delegate* unmanaged<int, int, void>)Find("glUniform1i"u8);
        Uniform4fv = (delegate* unmanaged<int, int, float*, void>)Find("glUniform4fv"u8);
        UniformMatrix4fv = (delegate* unmanaged<int, int, byte, float*, void>)Find("glUniformMatrix4fv"u8);
    }

    // Windows keeps the oldest functions in the library itself and answers small numbers for them.
    static nint Find(ReadOnlySpan<byte> name)
    {
        nint address = 0;
        // The names are u8 literals, whose hidden closing zero makes them C strings for the
        // lookup. It isn't part of the span's length, so the text made below comes without it.
        if (find != null)
            fixed (byte* n = name) address = find(n);
        // Lets the answers -1, 0, 1, 2 and 3 fall through as not found. On Windows glBindTexture
        // goes that way and comes from the library's exports, while glGenBuffers comes from the
        // lookup. An address with its top bit set is negative as an nint, and passes as less than
        // -1.
        if (address is > 3 or < -1) return address;
        string text = System.Text.Encoding.ASCII.GetString(name);
        // A function that neither way yields stops the loading here, with its name in the message,
        // instead of leaving a null pointer for a later call.
        return NativeLibrary.TryGetExport(library, text, out address) ? address : throw new EntryPointNotFoundException($"OpenGL has no {text}: version 3.3 is needed.");
    }

    /// <summary>
    /// Asks for a single id, as in Make(GenBuffers). The id is a local on the stack, so its address
    /// needs no pinning.
    /// </summary>
    public static uint Make(delegate* unmanaged<int, uint*, void> maker)
    {
        uint id;
        maker(1, &id);
        return id;
    }

    /// <summary>
    /// Id 0 stands for something never made and doesn't reach the deleter, which may then even be
    /// null. The caller's own copy of the id stays as it was and has to be dropped, since OpenGL
    /// may give the same number to a newer object.
    /// </summary>
    public static void Free(delegate* unmanaged<int, uint*, void> deleter, uint id)
    {
        if (id != 0) deleter(1, &id);
    }
}
