#include "lesson/runner/practice/SkipStack.h"

#include "engine/scene/World.h"

namespace Inkleaf {
namespace {

bool Accepts(const ISkippable& step, SkippableType type) {
  return (static_cast<int>(type) & ~static_cast<int>(step.SkipType())) == 0;
}

}  // namespace

SkipStack& SkipStack::Instance() { return engine::World::Get().Part<SkipStack>(); }

void SkipStack::Register(ISkippable& step) {
  std::erase(steps, nullptr);
  if (skipped == &step) skipped = nullptr;
  if (std::find(steps.begin(), steps.end(), &step) == steps.end()) steps.emplace_back(&step);
  onChanged();
}

void SkipStack::Unregister(const ISkippable& step) {
  const auto found = std::find(steps.begin(), steps.end(), &step);
  if (found == steps.end()) return;
  steps.erase(found, Accepts(step, SkippableType::Main) ? steps.end() : found + 1);
  onChanged();
}

ISkippable* SkipStack::Find(SkippableType type) const {
  const auto found =
      std::find_if(steps.rbegin(), steps.rend(), [type](const auto& step) { return step && Accepts(*step, type); });
  return found == steps.rend() ? nullptr : found->Get();
}

std::string SkipStack::Skip(SkippableType type) {
  ISkippable* step = Find(type);
  if (!step) return {};
  std::string name = "a step";
  if (const auto* component = dynamic_cast<engine::Component*>(step)) {
    name = fmt::format("{} ({})", component->Class().ShortName(), component->Object().Name());
  }
  skipped = step;
  step->Skip(type);
  return name;
}

}  // namespace Inkleaf
