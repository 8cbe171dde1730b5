#include "engine/drawing/DrawList.h"

#include <bit>
#include <cstring>
#include <utility>

namespace engine {
namespace {

class Hasher {
 public:
  void Add(std::uint64_t value) {
    state = (state ^ value) * 0x9E3779B97F4A7C15u;
    state ^= state >> 32;
  }
  void Add(const glm::mat4& m) {
    std::uint64_t parts[8];
    static_assert(sizeof parts == sizeof m);
    std::memcpy(parts, &m, sizeof m);
    for (std::uint64_t part : parts) Add(part);
  }
  void Add(glm::vec2 v) {
    Add(std::uint64_t(std::bit_cast<std::uint32_t>(v.x)) << 32 | std::bit_cast<std::uint32_t>(v.y));
  }
  void Add(const Box& box) { Add(box.min), Add(box.max); }
  void Add(const Color& color) { Add(glm::vec2(color.r, color.g)), Add(glm::vec2(color.b, color.a)); }
  void Add(const Texture* texture) {
    Add(texture ? texture->Identity() : 0);
    if (texture) Add(texture->Content() << 8 | std::uint64_t(texture->filter) << 4 | std::uint64_t(texture->wrap));
  }

  std::uint64_t Value() const { return state; }

 private:
  std::uint64_t state = 1;
};

}  // namespace

void DrawList::Clear() {
  steps.clear();
  passes.clear();
  items.clear();
  clips.clear();
}

void DrawList::BeginPass(DrawPass pass) {
  steps.push_back({Step::Kind::Pass, static_cast<std::uint32_t>(passes.size())});
  passes.push_back(std::move(pass));
}

void DrawList::Draw(DrawItem item) {
  steps.push_back({Step::Kind::Item, static_cast<std::uint32_t>(items.size())});
  items.push_back(std::move(item));
}

void DrawList::BeginMask(Visible visible) {
  steps.push_back({visible == Visible::Inside ? Step::Kind::BeginMask : Step::Kind::BeginMaskOutside, 0});
}

void DrawList::BeginMasked() { steps.push_back({Step::Kind::BeginMasked, 0}); }

void DrawList::EndMask() { steps.push_back({Step::Kind::EndMask, 0}); }

void DrawList::PushClip(const Box& box, const glm::mat4& matrix) {
  steps.push_back({Step::Kind::PushClip, static_cast<std::uint32_t>(clips.size())});
  clips.push_back({box, matrix});
}

void DrawList::PopClip() { steps.push_back({Step::Kind::PopClip, 0}); }

std::uint64_t DrawList::Hash() const {
  Hasher hash;
  for (const Step& step : steps) hash.Add(std::uint64_t(step.kind) << 32 | step.index);
  for (const DrawPass& pass : passes) {
    hash.Add(pass.viewProjection);
    hash.Add(pass.target.get());
    hash.Add(pass.viewport);
    hash.Add(pass.clear.has_value());
    if (pass.clear) hash.Add(*pass.clear);
  }
  for (const DrawItem& item : items) {
    hash.Add(item.mesh ? item.mesh->revision.Number() : 0);
    hash.Add(item.matrix);
    hash.Add(item.tint);
    hash.Add(item.texture.get());
    hash.Add(std::uint64_t(item.blend));
  }
  for (const Clip& clip : clips) hash.Add(clip.box), hash.Add(clip.matrix);
  return hash.Value();
}

}  // namespace engine
