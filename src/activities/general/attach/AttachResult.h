#pragma once

#include "engine/base/Ref.h"
#include "engine/fields/Describe.h"

#include <algorithm>
#include <map>
#include <vector>

namespace ZM::LK::Lesson {

/// The result of a drop. DragStart is only used for the callbacks of an AttachGame.
enum class AttachResult { Success, Failed, Full, NoOverlap, DragStart };
ENGINE_DESCRIBE_ENUM(AttachResult, Success, Failed, Full, NoOverlap, DragStart)

/// Of the areas under a dropped item, the first that accepts it and has room is used, otherwise the last one.
template <class Area, class IsOn, class Takes>
AttachResult JudgeDrop(const std::vector<engine::Ref<Area>>& areas, IsOn isOn, Takes takes, Area*& found) {
  AttachResult result = AttachResult::NoOverlap;
  found = nullptr;
  for (const engine::Ref<Area>& area : areas) {
    if (!area || !area->Object().IsActiveInScene() || !isOn(*area)) continue;
    found = area.Get();
    result = !takes(*area) ? AttachResult::Failed : area->IsFull() ? AttachResult::Full : AttachResult::Success;
    if (result == AttachResult::Success) break;
  }
  return result;
}

/// The share of areas whose last drop wasn't a mistake.
template <class Area>
float ScoreOf(const std::map<const Area*, bool>& scoreDic) {
  const auto right = std::ranges::count_if(scoreDic, [](const auto& entry) { return entry.second; });
  return scoreDic.empty() ? 1 : static_cast<float>(right) / static_cast<float>(scoreDic.size());
}

}  // namespace ZM::LK::Lesson
