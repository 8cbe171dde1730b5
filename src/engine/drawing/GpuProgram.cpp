#include "engine/drawing/GpuProgram.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>
#include <glm/gtc/type_ptr.hpp>

#include <stdexcept>
#include <string>

namespace engine {
namespace {

// Centroid: a pixel that a triangle covers only in part takes the colour of a place inside it, never of one beyond.
constexpr char kVertexShader[] = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform mat4 viewProjection;
centroid out highp vec2 spot;
centroid out mediump vec4 tint;
void main() {
  spot = uv;
  tint = color;
  gl_Position = viewProjection * vec4(position, 1.0);
})";

constexpr char kFragmentShader[] = R"(
precision mediump float;
uniform sampler2D picture;
centroid in highp vec2 spot;
centroid in mediump vec4 tint;
out vec4 color;
void main() {
#ifdef TEXTURED
  color = texture(picture, spot) * tint;
#else
  color = tint;
#endif
#ifdef CUT
  if (color.a < 0.5) discard;
#endif
})";

void Attach(unsigned program, GLenum kind, const std::string& source) {
  const unsigned shader = glCreateShader(kind);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  glAttachShader(program, shader);
  glDeleteShader(shader);
}

}  // namespace

GpuProgram::GpuProgram(Kind kind) : program(glCreateProgram()) {
  const std::string head =
      fmt::format("#version 300 es\n{}{}", kind.textured ? "#define TEXTURED\n" : "", kind.cut ? "#define CUT\n" : "");
  Attach(program, GL_VERTEX_SHADER, head + kVertexShader);
  Attach(program, GL_FRAGMENT_SHADER, head + kFragmentShader);
  glLinkProgram(program);
  GLint linked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &linked);
  if (!linked) {
    char message[1000] = "";
    glGetProgramInfoLog(program, sizeof message, nullptr, message);
    throw std::runtime_error(fmt::format("GpuProgram: the graphics card refuses the shaders: {}", message));
  }
  matrix = glGetUniformLocation(program, "viewProjection");
}

GpuProgram::~GpuProgram() { glDeleteProgram(program); }

void GpuProgram::Use(const glm::mat4& viewProjection, bool viewKnown) {
  glUseProgram(program);
  if (!viewKnown) glUniformMatrix4fv(matrix, 1, GL_FALSE, glm::value_ptr(viewProjection));
}

}  // namespace engine
