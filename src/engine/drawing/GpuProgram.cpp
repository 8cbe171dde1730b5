#include "engine/drawing/GpuProgram.h"

#include <GLES3/gl3.h>
#include <fmt/format.h>
#include <glm/gtc/type_ptr.hpp>

#include <stdexcept>
#include <string>
#include <string_view>

namespace engine {
namespace {

constexpr char kVertexShader[] = R"(#version 300 es
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 uv;
layout(location = 2) in vec4 color;
uniform mat4 view;
out highp vec2 spot;
out mediump vec4 tint;
void main() {
  spot = uv;
  tint = color;
  gl_Position = view * vec4(position, 1.0);
})";

constexpr char kFragmentShader[] = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
uniform highp vec4 mask;
in highp vec2 spot;
in mediump vec4 tint;
out vec4 color;
uniform vec4 chroma;
uniform highp vec2 pixel;
vec4 Film() {
  // Interpolation must not read pixels of the neighbouring plane.
  highp vec2 fine = vec2(spot.x, min(spot.y, 1.0 - 0.5 * pixel.y) / 1.5);
  highp vec2 coarse = clamp(spot, pixel, 1.0 - pixel) * vec2(0.5, 1.0 / 3.0) + vec2(0.0, 2.0 / 3.0);
  float y = (texture(picture, fine).r - 16.0 / 255.0) * (255.0 / 219.0);
  vec2 uv = vec2(texture(picture, coarse).r, texture(picture, coarse + vec2(0.5, 0.0)).r);
  uv = (uv - 128.0 / 255.0) * (255.0 / 224.0);
  return vec4(clamp(y + vec3(chroma.x * uv.y, dot(chroma.yz, uv), chroma.w * uv.x), 0.0, 1.0), 1.0);
}
void main() {
  color = FILL;
})";

constexpr std::string_view kFills[] = {
    "tint",
    "texture(picture, spot) * tint",
    "texelFetch(picture, ivec2(spot), 0) * (mask.z + mask.w * texelFetch(picture, ivec2(spot + mask.xy), 0).a)",
    "Film() * tint",
};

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
  Attach(program, GL_VERTEX_SHADER, kVertexShader);
  std::string fragment = kFragmentShader;
  fragment.replace(fragment.find("FILL"), 4, kFills[static_cast<int>(kind)]);
  Attach(program, GL_FRAGMENT_SHADER, fragment);
  glLinkProgram(program);
  GLint linked = 0;
  glGetProgramiv(program, GL_LINK_STATUS, &linked);
  if (!linked) {
    char message[1000] = "";
    glGetProgramInfoLog(program, sizeof message, nullptr, message);
    throw std::runtime_error(fmt::format("GpuProgram: the graphics card refuses the shaders: {}", message));
  }
  view = glGetUniformLocation(program, "view");
  mask = glGetUniformLocation(program, "mask");
  chroma = glGetUniformLocation(program, "chroma");
  pixel = glGetUniformLocation(program, "pixel");
}

GpuProgram::~GpuProgram() { glDeleteProgram(program); }

void GpuProgram::Use() const { glUseProgram(program); }
void GpuProgram::SetView(const glm::mat4& matrix) const {
  glUniformMatrix4fv(view, 1, GL_FALSE, glm::value_ptr(matrix));
}
void GpuProgram::SetMask(const glm::vec4& value) const { glUniform4fv(mask, 1, glm::value_ptr(value)); }
void GpuProgram::SetFilm(const glm::vec4& weights, glm::vec2 size) const {
  glUniform4fv(chroma, 1, glm::value_ptr(weights));
  glUniform2f(pixel, 1 / size.x, 1 / size.y);
}

}  // namespace engine
