#include "engine/drawing/DrawList.h"

#include "engine/base/Hasher.h"

#include <utility>

namespace engine {
namespace {

std::uint64_t HashOf(const Texture* texture) {
  return texture ? Hasher().Add(texture->Identity(), texture->Content(), texture->filter, texture->wrap).Value() : 0;
}

}  // namespace

std::uint64_t DrawItem::Hash() const {
  return Hasher().Add(mesh ? mesh->revision.Number() : 0, matrix, tint, HashOf(texture.get()), blend).Value();
}

glm::vec2 DrawPass::Size(glm::ivec2 screen) const {
  return viewport.Empty() ? glm::vec2(target ? target->Size() : screen) : viewport.Size();
}

std::uint64_t DrawPass::Hash() const {
  return Hasher().Add(viewProjection, HashOf(target.get()), viewport, clear).Value();
}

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

void DrawList::Add(const DrawList& other, const std::shared_ptr<const RenderTarget>& target) {
  for (const Step& step : other.steps) {
    if (step.kind == Step::Kind::Pass) {
      BeginPass(other.passes[step.index]);
      if (!passes.back().target) passes.back().target = target;
    } else if (step.kind == Step::Kind::Item) {
      Draw(other.items[step.index]);
    } else if (step.kind == Step::Kind::PushClip) {
      PushClip(other.clips[step.index].box, other.clips[step.index].matrix);
    } else {
      steps.push_back(step);
    }
  }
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
  for (const DrawPass& pass : passes) hash.Add(pass.Hash());
  for (const DrawItem& item : items) hash.Add(item.Hash());
  for (const Clip& clip : clips) hash.Add(clip);
  return hash.Value();
}

}  // namespace engine
