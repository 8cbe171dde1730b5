#include "engine/drawing/Renderer.h"
#include "engine/window/Window.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>
#include <glm/gtc/matrix_transform.hpp>
#include <glm/gtc/type_ptr.hpp>

#include <cmath>
#include <numbers>

// A stage of 60 tinted pictures, 30 flip-books and 10 texts, against the same triangles drawn by bare OpenGL calls
// from one prepared buffer. The window is a single pixel, the middle of the stage, and all stands around it:
// without a graphics card, filling hides everything else.

namespace engine {
namespace {

constexpr glm::ivec2 kStage{1280, 720}, kWindow{1, 1};
constexpr int kPictures = 60, kFlipBooks = 30, kTexts = 10, kPages = 8;

/// A drawing of some shapes, each in its own colour, with about as many triangles as a sticker has.
std::shared_ptr<const Mesh> Sticker(int seed) {
  auto mesh = std::make_shared<Mesh>();
  for (int shape = 0; shape < 8; ++shape) {
    const auto first = static_cast<std::uint32_t>(mesh->vertices.size());
    const std::uint32_t color = 0xFF000000u | (seed * 7919u + shape * 104729u) % 0xFFFFFFu;
    const glm::vec3 center(std::cos(seed + shape) * 40, std::sin(seed + shape * 2.f) * 40, 0);
    constexpr int kCorners = 48;
    for (int i = 0; i < kCorners; ++i) {
      const float angle = i * 2 * std::numbers::pi_v<float> / kCorners;
      mesh->vertices.push_back(
          {center + glm::vec3(std::cos(angle), std::sin(angle), 0) * (100.f - shape * 8), {}, color});
    }
    for (std::uint32_t i = 2; i < kCorners; ++i)
      mesh->indices.insert(mesh->indices.end(), {first, first + i - 1, first + i});
  }
  mesh->UpdateBounds();
  return mesh;
}

std::shared_ptr<const Mesh> Text() {
  auto mesh = std::make_shared<Mesh>();
  for (int letter = 0; letter < 24; ++letter) {
    const auto first = static_cast<std::uint32_t>(mesh->vertices.size());
    const float x = (letter - 12) * 20.f;
    for (glm::vec2 corner : {glm::vec2(0, 0), glm::vec2(1, 0), glm::vec2(1, 1), glm::vec2(0, 1)}) {
      mesh->vertices.push_back({{x + corner.x * 20, corner.y * 30 - 15, 0}, corner, 0xFF423A2Bu});
    }
    mesh->indices.insert(mesh->indices.end(), {first, first + 1, first + 2, first, first + 2, first + 3});
  }
  mesh->UpdateBounds();
  return mesh;
}

struct Stage {
  Stage() : window({.title = "Bench", .size = kWindow, .headless = true, .openGl = true}) {
    for (int i = 0; i < kPictures; ++i) pictures.push_back(Sticker(i));
    for (int i = 0; i < kPages; ++i) pages.push_back(Sticker(100 + i));
    for (int i = 0; i < kTexts; ++i) texts.push_back(Text());
    letters = std::make_shared<Texture>(glm::ivec2(512, 512), Texture::Format::Coverage);
    letters->Fill({1, 1, 1, 0.5f});
  }

  void Build(int frame) {
    list.Clear();
    list.BeginPass({.viewProjection = view, .viewport = Box::At(-kStage / 2, kStage), .clear = Color{1, 1, 1}});
    for (int i = 0; i < kPictures; ++i) {
      list.Draw({.mesh = pictures[i], .matrix = Place(i), .tint = {1, 1 - i * 0.01f, 1, 0.9f}});
      if (i % (kPictures / kFlipBooks) == 0) {
        list.Draw({.mesh = pages[(frame * 18 / 60 + i) % kPages], .matrix = Place(i + frame % 3)});
      }
      if (i % (kPictures / kTexts) == 0) list.Draw({.mesh = texts[i % kTexts], .matrix = Place(i), .texture = letters});
    }
  }

  static glm::mat4 Place(int i) {
    const glm::vec2 center = glm::vec2(std::cos(i * 2.4f) * 30, std::sin(i * 2.4f) * 10);
    return glm::translate(glm::mat4(1), glm::vec3(center, 0));
  }

  Window window;
  glm::mat4 view = glm::ortho(-kStage.x / 2.f, kStage.x / 2.f, -kStage.y / 2.f, kStage.y / 2.f);
  std::vector<std::shared_ptr<const Mesh>> pictures, pages, texts;
  std::shared_ptr<Texture> letters;
  DrawList list;
};

void DrawStage(benchmark::State& state) {
  Stage stage;
  Renderer renderer(stage.window);
  int frame = 0;
  for (auto _ : state) {
    stage.Build(++frame);
    renderer.Draw(stage.list, kWindow);
    glFinish();
  }
  state.counters["triangles"] = renderer.LastCosts().triangles;
  state.counters["calls"] = renderer.LastCosts().calls;
}
BENCHMARK(DrawStage)->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);

unsigned Program(const char* fragment) {
  const unsigned program = glCreateProgram();
  const auto attach = [program](GLenum kind, const char* source) {
    const unsigned shader = glCreateShader(kind);
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(program, shader);
  };
  attach(
      GL_VERTEX_SHADER,
      "#version 300 es\nlayout(location=0) in vec3 p; layout(location=1) in vec2 u; layout(location=2) in vec4 c;"
      "uniform mat4 m; out vec2 uv; out vec4 tint; void main() { uv = u; tint = c; gl_Position = m * vec4(p, 1.0); }");
  attach(GL_FRAGMENT_SHADER, fragment);
  glLinkProgram(program);
  return program;
}

void DrawStageBare(benchmark::State& state) {
  Stage stage;
  stage.Build(0);
  std::vector<Vertex> vertices;
  std::vector<std::uint32_t> indices;
  std::size_t plain = 0;
  for (bool textured : {false, true}) {
    for (const DrawItem& item : stage.list.Items()) {
      if ((item.texture != nullptr) != textured) continue;
      const auto first = static_cast<std::uint32_t>(vertices.size());
      for (Vertex vertex : item.mesh->vertices) {
        vertex.position = glm::vec3(item.matrix * glm::vec4(vertex.position, 1));
        vertices.push_back(vertex);
      }
      for (std::uint32_t index : item.mesh->indices) indices.push_back(first + index);
    }
    if (!textured) plain = indices.size();
  }

  unsigned buffers[2], texture;
  glGenBuffers(2, buffers);
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, vertices.size() * sizeof(Vertex), vertices.data(), GL_STATIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, indices.size() * 4, indices.data(), GL_STATIC_DRAW);
  for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  glVertexAttribPointer(0, 3, GL_FLOAT, false, sizeof(Vertex), nullptr);
  glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), reinterpret_cast<void*>(12));
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), reinterpret_cast<void*>(20));
  glGenTextures(1, &texture);
  glBindTexture(GL_TEXTURE_2D, texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, 512, 512, 0, GL_RED, GL_UNSIGNED_BYTE, stage.letters->Bytes().data());
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
  const unsigned programs[] = {
      Program("#version 300 es\nprecision mediump float; in vec4 tint; out vec4 color; void main() { color = tint; }"),
      Program("#version 300 es\nprecision mediump float; in vec2 uv; in vec4 tint; uniform sampler2D picture;"
              "out vec4 color; void main() { color = texture(picture, uv).r * tint; }")};
  for (unsigned program : programs) {
    glUseProgram(program);
    glUniformMatrix4fv(glGetUniformLocation(program, "m"), 1, false, glm::value_ptr(stage.view));
  }
  glEnable(GL_BLEND);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glViewport(-kStage.x / 2, -kStage.y / 2, kStage.x, kStage.y);
  for (auto _ : state) {
    glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    glUseProgram(programs[0]);
    glDrawElements(GL_TRIANGLES, plain, GL_UNSIGNED_INT, nullptr);
    glUseProgram(programs[1]);
    glDrawElements(GL_TRIANGLES, indices.size() - plain, GL_UNSIGNED_INT, reinterpret_cast<void*>(plain * 4));
    glFinish();
  }
  state.counters["triangles"] = indices.size() / 3;
  state.counters["calls"] = 2;
}
BENCHMARK(DrawStageBare)->MeasureProcessCPUTime()->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace engine
