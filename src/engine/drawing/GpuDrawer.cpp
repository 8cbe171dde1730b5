#include "engine/drawing/GpuDrawer.h"

#include <GLES3/gl3.h>

#include <cstddef>

namespace engine {
namespace {

using Kind = FramePlan::Call::Kind;

std::vector<std::uint8_t> ReadFramebuffer(unsigned framebuffer, glm::ivec2 size, glm::ivec2 corner = {0, 0}) {
  std::vector<std::uint8_t> bytes(std::size_t(size.x) * size.y * 4);
  glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(corner.x, corner.y, size.x, size.y, GL_RGBA, GL_UNSIGNED_BYTE, bytes.data());
  return bytes;
}

void Clear(const Color& c) {
  glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
  glClear(GL_COLOR_BUFFER_BIT);
}

void Scissor(const PixelBox& box) {
  if (box.Empty()) return glScissor(0, 0, 0, 0);
  glScissor(box.min.x, box.min.y, box.Size().x, box.Size().y);
}

}  // namespace

GpuDrawer::GpuDrawer() {
  unsigned buffers[2];
  glGenBuffers(2, buffers);
  vertexBuffer = buffers[0], indexBuffer = buffers[1];
  glGenVertexArrays(1, &vertexArray);
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indexBuffer);
  const auto attribute = [](unsigned place, int size, GLenum type, bool unit, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, size, type, unit, sizeof(Vertex), reinterpret_cast<const void*>(offset));
  };
  attribute(GpuProgram::kPosition, 3, GL_FLOAT, false, offsetof(Vertex, position));
  attribute(GpuProgram::kUv, 2, GL_FLOAT, false, offsetof(Vertex, uv));
  attribute(GpuProgram::kColor, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
}

GpuDrawer::~GpuDrawer() {
  const unsigned buffers[] = {vertexBuffer, indexBuffer};
  glDeleteBuffers(2, buffers);
  glDeleteVertexArrays(1, &vertexArray);
}

void GpuDrawer::Draw(const FramePlan& plan, std::span<const std::shared_ptr<const RenderTarget>, 2> pages,
                     const Screen& screen, std::span<const PixelBox> parts) {
  glBindVertexArray(vertexArray);
  glBindBuffer(GL_ARRAY_BUFFER, vertexBuffer);
  const auto upload = [](GLenum where, const auto& data) {
    glBufferData(where, static_cast<GLsizeiptr>(data.size_bytes()), data.data(), GL_STREAM_DRAW);
  };
  upload(GL_ARRAY_BUFFER, plan.Triangles().Vertices());
  upload(GL_ELEMENT_ARRAY_BUFFER, plan.Triangles().Indices());
  glEnable(GL_BLEND);

  glBindFramebuffer(GL_FRAMEBUFFER, 0);
  const glm::ivec2 inset = screen.inset.value_or(glm::ivec2(0));
  if (screen.inset) {
    glDisable(GL_SCISSOR_TEST);
    Clear(kMargin);
  }
  glEnable(GL_SCISSOR_TEST);
  for (const PixelBox& part : parts) {
    if (plan.Clears(part)) continue;
    Scissor(part.Moved(inset));
    Clear({0, 0, 0, 1});
  }

  for (const FramePlan::Sheet& sheet : plan.Sheets()) {
    const std::shared_ptr<const RenderTarget>& target = sheet.page >= 0 ? pages[sheet.page] : sheet.target;
    if (sheet.page >= 0 && !target) continue;  // nothing in its masks is visible
    corner = target ? glm::ivec2(0) : inset;
    Begin(target, sheet.page >= 0);
    for (const FramePlan::Call& call : sheet.calls) {
      Apply(plan, call.look);
      if (call.look.kind == Kind::Clear) {
        Clear(call.color);
        current.reset();  // only its clip was sent to the graphics card
        continue;
      }
      if (call.look.kind == Kind::Masked) textures.Upload(pages[plan.Layers()[call.look.masked].page]);
      glDrawElements(GL_TRIANGLES, static_cast<GLsizei>(call.count), GL_UNSIGNED_INT,
                     reinterpret_cast<const void*>(call.first * sizeof(std::uint32_t)));
    }
  }
  glFlush();  // otherwise an invisible window would queue work and use more and more memory
}

void GpuDrawer::Begin(const std::shared_ptr<const RenderTarget>& target, bool page) {
  glBindFramebuffer(GL_FRAMEBUFFER, target ? textures.Framebuffer(target) : 0);
  if (page) {
    glDisable(GL_SCISSOR_TEST);
    Clear({0, 0, 0, 0});
  }
  glEnable(GL_SCISSOR_TEST);
  current.reset();
  program = nullptr;
}

void GpuDrawer::Apply(const FramePlan& plan, const FramePlan::Call::Look& look) {
  const bool moved = !current || current->layer != look.layer || current->shape != look.shape;
  if (moved || current->clip != look.clip) Scissor(plan.Clip(look).Moved(corner));
  if (look.kind != Kind::Clear) {
    const FramePlan::View& view = plan.Views()[look.view];
    if (moved || current->view != look.view) {
      const PixelBox area = view.area.Moved(plan.Shift(look) + corner);
      glViewport(area.min.x, area.min.y, area.Size().x, area.Size().y);
    }
    if (!current || current->multiply != look.multiply) {
      glBlendFunc(look.multiply ? GL_DST_COLOR : GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    }
    const bool film = look.texture && look.texture->IsYuv();
    UseProgram(look.kind == Kind::Masked ? GpuProgram::Kind::Masked
               : film                    ? GpuProgram::Kind::Film
               : look.texture            ? GpuProgram::Kind::Textured
                                         : GpuProgram::Kind::Plain);
    program->SetView(view.matrix);
    if (film) program->SetFilm(Texture::ChromaWeights(look.texture->PixelFormat()), look.texture->Size());
    if (look.texture) textures.Upload(look.texture);
    if (look.kind == Kind::Masked) {
      const FramePlan::Layer& layer = plan.Layers()[look.masked];
      program->SetMask({layer.shape - layer.content, layer.outside, layer.outside ? -1 : 1});
    }
  }
  current = look;
}

void GpuDrawer::UseProgram(GpuProgram::Kind kind) {
  std::optional<GpuProgram>& wanted = programs[static_cast<std::size_t>(kind)];
  if (!wanted) wanted.emplace(kind);
  if (program != &*wanted) wanted->Use();
  program = &*wanted;
}

std::vector<std::uint8_t> GpuDrawer::Read(const Screen& screen) {
  return ReadFramebuffer(0, screen.size, screen.inset.value_or(glm::ivec2(0)));
}

std::vector<std::uint8_t> GpuDrawer::Read(const std::shared_ptr<const RenderTarget>& target) {
  return ReadFramebuffer(textures.Framebuffer(target), target->Size());
}

}  // namespace engine
