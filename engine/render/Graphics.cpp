/*
 * Turns a finished DrawList into OpenGL calls. Start builds the shader program, one vertex and one
 * index buffer and the blending, and leaves them bound; the drawing functions rely on that state
 * and on the `device` it fills. DrawBatches uploads a list's vertices and draws its batches in
 * order to whichever framebuffer is bound. Draw lets it go straight to the window, or into a
 * Target of the list's size that Stretch then spreads over the window. TakePicture reads the
 * pixels back from a Target of its own.
 */
#include "engine/render/Graphics.h"

#include <algorithm>
#include <cstddef>
#include <cstring>
#include <memory>
#include <string>

#include <epoxy/gl.h>

#include "engine/core/Console.h"
#include "engine/render/DrawList.h"
#include "engine/render/Texture.h"

namespace
{
// Where a colour is added to the picture, it stays within the silhouette.
const char* const VertexShader = R"(
attribute vec2 place;
attribute vec2 picture;
attribute vec4 multiply;
attribute vec4 add;
uniform vec2 size;
varying vec2 texel;
varying vec4 multiplied;
varying vec4 added;
void main()
{
    float alpha = multiply.a + add.a;
    texel = picture;
    multiplied = vec4(multiply.rgb * alpha, alpha);
    added = vec4(add.rgb * alpha, 0.0);
    gl_Position = vec4(place / size * 2.0 - 1.0, 0.0, 1.0);
}
)";

// The small bias keeps shrunken pictures from turning soft.
const char* const FragmentShader = R"(
uniform sampler2D sheet;
varying vec2 texel;
varying vec4 multiplied;
varying vec4 added;
void main()
{
    vec4 color = texture2D(sheet, texel, -0.5);
    float alpha = color.a * multiplied.a;
    gl_FragColor = vec4(min(color.rgb * multiplied.rgb + color.a * added.rgb, alpha), alpha);
}
)";

// The shader bodies serve both kinds of OpenGL. Compile puts one of these heads in front, because
// the version has to come before everything else.
const char* const DesktopHead = "#version 120\n";
const char* const PhoneVertexHead = "#version 100\n";
// Fragment shaders of OpenGL ES have no default precision for floats, so one is set before the
// varyings are declared. High precision is optional there, hence the question.
const char* const PhoneFragmentHead = "#version 100\n"
                                      "#ifdef GL_FRAGMENT_PRECISION_HIGH\n"
                                      "precision highp float;\n"
                                      "#else\n"
                                      "precision mediump float;\n"
                                      "#endif\n";

struct Device
{
    bool hasSmallerVersions = false;
    GLuint program = 0;
    // The location of the shader's uniform `size`, not a length.
    GLint size = 0;
    GLuint vertices = 0;
    GLuint indices = 0;
};
// Null until Start has succeeded and again after Stop; IsReady asks for nothing else.
Device* device = nullptr;

GLuint Compile(GLenum kind, const char* head, const char* text)
{
    const GLuint shader = glCreateShader(kind);
    const char* parts[] = {head, text};
    glShaderSource(shader, 2, parts, nullptr);
    glCompileShader(shader);
    GLint isCompiled = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &isCompiled);
    if (isCompiled)
        return shader;
    char problem[1024] = "";
    glGetShaderInfoLog(shader, sizeof problem, nullptr, problem);
    Console::Error(std::string("The shader can't be compiled: ") + problem);
    // OpenGL never gives a shader the number 0, so Link can tell a failure by it.
    return 0;
}

GLuint Link(bool isDesktop)
{
    const GLuint vertex = Compile(GL_VERTEX_SHADER, isDesktop ? DesktopHead : PhoneVertexHead, VertexShader);
    const GLuint fragment = Compile(GL_FRAGMENT_SHADER, isDesktop ? DesktopHead : PhoneFragmentHead, FragmentShader);
    if (vertex == 0 || fragment == 0)
        return 0;
    const GLuint program = glCreateProgram();
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    // Locations count only if they are bound before linking. PointTo and the loop in Start use the
    // same numbers 0 to 3.
    glBindAttribLocation(program, 0, "place");
    glBindAttribLocation(program, 1, "picture");
    glBindAttribLocation(program, 2, "multiply");
    glBindAttribLocation(program, 3, "add");
    glLinkProgram(program);
    GLint isLinked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
    if (isLinked)
        return program;
    Console::Error("The shader can't be linked");
    return 0;
}

// Two triangles for each quad, the same for every frame.
void FillIndices()
{
    // Quad 1 becomes 4, 5, 6, 4, 6, 7, so the corners must run around the quad. The last quad,
    // 16383, ends with 16383 * 4 + 3 = 65535, the highest index that 16 bits hold.
    std::vector<uint16_t> indices;
    for (int quad = 0; quad < DrawList::QuadsPerBatch; quad++)
        for (int corner : {0, 1, 2, 0, 2, 3})
            indices.push_back(static_cast<uint16_t>(quad * 4 + corner));
    const auto size = static_cast<GLsizeiptr>(indices.size() * sizeof indices[0]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, size, indices.data(), GL_STATIC_DRAW);
}

// Makes index 0 mean the first corner of `firstQuad` in the bound vertex buffer. This is how quads
// beyond the reach of 16-bit indices are drawn: for quad 16384 the attributes start 65536 vertices
// further on.
void PointTo(int firstQuad)
{
    const auto offset = [firstQuad](std::size_t field)
    { return reinterpret_cast<const void*>(firstQuad * 4 * sizeof(DrawVertex) + field); };
    const GLsizei stride = sizeof(DrawVertex);
    glVertexAttribPointer(0, 2, GL_FLOAT, GL_FALSE, stride, offset(offsetof(DrawVertex, place)));
    glVertexAttribPointer(1, 2, GL_FLOAT, GL_FALSE, stride, offset(offsetof(DrawVertex, picture)));
    // Integers are normalized on the way to the shader: 32767 arrives as 1 here, and 255 as 1 in
    // `add` below.
    glVertexAttribPointer(2, 4, GL_SHORT, GL_TRUE, stride, offset(offsetof(DrawVertex, multiply)));
    glVertexAttribPointer(3, 4, GL_UNSIGNED_BYTE, GL_TRUE, stride, offset(offsetof(DrawVertex, add)));
}

void Clip(const DrawBatch& batch)
{
    // The batch before may have left the test on.
    if (!batch.isClipped)
        return glDisable(GL_SCISSOR_TEST);
    glEnable(GL_SCISSOR_TEST);
    // The scissor box counts pixels from the lower left corner, as the clip does, but wants a
    // width and a height instead of the far corner.
    glScissor(batch.clip.left, batch.clip.bottom, batch.clip.right - batch.clip.left, batch.clip.top - batch.clip.bottom);
}

// To whatever is the current target, which has the list's size.
void DrawBatches(const DrawList& list)
{
    const Vector2 size = list.Size();
    glViewport(0, 0, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y));
    // The scissor test would limit glClear too.
    glDisable(GL_SCISSOR_TEST);
    glClearColor(list.Background().r, list.Background().g, list.Background().b, 1);
    glClear(GL_COLOR_BUFFER_BIT);

    glUniform2f(device->size, size.x, size.y);
    const auto bytes = static_cast<GLsizeiptr>(list.Vertices().size() * sizeof(DrawVertex));
    glBufferData(GL_ARRAY_BUFFER, bytes, list.Vertices().data(), GL_STREAM_DRAW);

    // The quad that index 0 stands for at the moment.
    int base = 0;
    PointTo(base);
    for (const DrawBatch& batch : list.Batches())
    {
        // With base 0, a batch of 10 quads from 16380 on ends at 16390, beyond 16384. So base
        // moves to 16380 and the batch is drawn from the start of the index buffer. This needs
        // batches whose firstQuad rises, or the offset below could become negative.
        if (batch.firstQuad + batch.quadCount > base + DrawList::QuadsPerBatch)
            PointTo(base = batch.firstQuad);
        Clip(batch);
        batch.texture->Bind();
        glDrawElements(GL_TRIANGLES, batch.quadCount * 6, GL_UNSIGNED_SHORT,
                       reinterpret_cast<const void*>((batch.firstQuad - base) * 6 * sizeof(uint16_t)));
    }
    // Stretch doesn't touch the test and would otherwise be cut by the last batch's clip.
    glDisable(GL_SCISSOR_TEST);
}

// A picture to draw on in place of the window, as long as it lives.
class Target
{
public:
    explicit Target(Vector2 size) : _size(size)
    {
        // The window's framebuffer isn't 0 on every platform, so Leave goes back to what was bound
        // here.
        glGetIntegerv(GL_FRAMEBUFFER_BINDING, &_window);
        glGenTextures(1, &_texture);
        glBindTexture(GL_TEXTURE_2D, _texture);
        // In OpenGL ES 2 a texture whose sides aren't powers of two can only be sampled with
        // clamped edges and without smaller versions.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, static_cast<GLsizei>(size.x), static_cast<GLsizei>(size.y), 0, GL_RGBA,
                     GL_UNSIGNED_BYTE, nullptr);
        glGenFramebuffers(1, &_frame);
        // The texture is attached to the bound framebuffer, so this comes first. The target stays
        // entered after construction, which TakePicture relies on.
        Enter();
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, _texture, 0);
    }
    ~Target()
    {
        // Deleting a bound framebuffer would bind 0, which needn't be the window's.
        Leave();
        glDeleteFramebuffers(1, &_frame);
        glDeleteTextures(1, &_texture);
    }
    Target(const Target&) = delete;
    Target& operator=(const Target&) = delete;

    void Enter() const { glBindFramebuffer(GL_FRAMEBUFFER, _frame); }
    void Leave() const { glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(_window)); }
    Vector2 Size() const { return _size; }
    GLuint TextureId() const { return _texture; }

private:
    Vector2 _size;
    GLint _window = 0;
    GLuint _texture = 0;
    GLuint _frame = 0;
};
std::unique_ptr<Target> lowResolution; // what is stretched to the window

void Stretch(const Target& target, Vector2 windowSize)
{
    // Place and picture agree because the target's texture has its lowest row first. With the
    // uniform `size` set to 1 by 1, places from 0 to 1 reach over the whole window.
    DrawVertex corners[4] = {{{0, 0}, {0, 0}}, {{0, 1}, {0, 1}}, {{1, 1}, {1, 1}}, {{1, 0}, {1, 0}}};
    // Full multiply and no add leave the picture as it is. The target is opaque, being cleared
    // with alpha 1, so the window needs no clearing.
    for (DrawVertex& corner : corners)
        std::fill(std::begin(corner.multiply), std::end(corner.multiply), INT16_MAX);
    glViewport(0, 0, static_cast<GLsizei>(windowSize.x), static_cast<GLsizei>(windowSize.y));
    glUniform2f(device->size, 1, 1);
    glBindTexture(GL_TEXTURE_2D, target.TextureId());
    glBufferData(GL_ARRAY_BUFFER, sizeof corners, corners, GL_STREAM_DRAW);
    // The last batches may have moved the attributes to a later quad.
    PointTo(0);
    glDrawElements(GL_TRIANGLES, 6, GL_UNSIGNED_SHORT, nullptr);
}
} // namespace

bool Graphics::Start()
{
    // Start may be called again: the earlier device and target are dropped first, and if linking
    // fails, IsReady answers false.
    Stop();
    const bool isDesktop = epoxy_is_desktop_gl();
    const GLuint program = Link(isDesktop);
    if (program == 0)
        return false;

    device = new Device;
    // OpenGL ES has this for sizes that aren't powers of two from 3.0 on, before that only by
    // extension.
    device->hasSmallerVersions = isDesktop || epoxy_gl_version() >= 30 || epoxy_has_gl_extension("GL_OES_texture_npot");
    device->program = program;
    device->size = glGetUniformLocation(program, "size");
    glUseProgram(program);
    glGenBuffers(1, &device->vertices);
    glBindBuffer(GL_ARRAY_BUFFER, device->vertices);
    glGenBuffers(1, &device->indices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, device->indices);
    FillIndices();
    for (GLuint attribute = 0; attribute < 4; attribute++)
        glEnableVertexAttribArray(attribute);
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_DITHER);
    glEnable(GL_BLEND);
    // The shader's colours are already multiplied by their alpha, so they are added whole:
    // half-transparent white, 0.5, over black gives 0.5.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    return true;
}

void Graphics::Stop()
{
    // Destroying a target calls OpenGL, so its context must still be current.
    lowResolution = nullptr;
    delete device;
    device = nullptr;
}

bool Graphics::IsReady()
{
    return device != nullptr;
}

bool Graphics::HasSmallerVersions()
{
    // To be asked only while IsReady is true.
    return device->hasSmallerVersions;
}

void Graphics::Draw(const DrawList& list, Vector2 windowSize)
{
    if (list.Size() == windowSize)
    {
        lowResolution = nullptr;
        return DrawBatches(list);
    }
    if (!lowResolution || lowResolution->Size() != list.Size())
        lowResolution = std::make_unique<Target>(list.Size());
    // Needed for a new target too: when it replaces an older one, the older one's destructor runs
    // last and binds the window again.
    lowResolution->Enter();
    DrawBatches(list);
    lowResolution->Leave();
    Stretch(*lowResolution, windowSize);
}

Picture Graphics::TakePicture(const DrawList& list)
{
    Picture picture;
    picture.width = static_cast<int>(list.Size().x);
    picture.height = static_cast<int>(list.Size().y);
    const std::size_t rowSize = static_cast<std::size_t>(picture.width) * 4;
    std::vector<uint8_t> upsideDown(rowSize * picture.height);

    // Entered by its constructor, so drawing and reading go to it; its destructor returns to the
    // window's framebuffer.
    const Target target(list.Size());
    DrawBatches(list);
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, picture.width, picture.height, GL_RGBA, GL_UNSIGNED_BYTE, upsideDown.data());

    picture.pixels.resize(upsideDown.size());
    // OpenGL delivers the lowest row first, a Picture wants the uppermost: of 3 rows, row 0 is
    // taken from row 2.
    for (int y = 0; y < picture.height; y++)
        std::memcpy(&picture.pixels[y * rowSize], &upsideDown[(picture.height - 1 - y) * rowSize], rowSize);
    return picture;
}
