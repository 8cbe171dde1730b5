#include "common/scrolling/ZMInfiniteScrollPositioner.h"

#include "common/log/ZMLogger.h"
#include "engine/ui/Arranger.h"
#include "engine/ui/ScrollView.h"

#include <glm/common.hpp>

namespace ZMCommon {

using engine::Rectangle;
using engine::ScrollView;
using ZM::ZMLogger;

namespace {
constexpr const char* ClassName = "ZMInfiniteScrollPositioner";
}

void ZMInfiniteScrollPositioner::OnStarted() {
  if (InitializeOnAwake) Initialize();
}

void ZMInfiniteScrollPositioner::Initialize() {
  auto* view = Object().Get<ScrollView>();
  if (!view) return ZMLogger::LogError(ClassName, "Infinite Scroll => No ScrollRect component found", this);
  const auto children = view->content->Object().Children();
  if (children.size() == 1) return ZMLogger::Log(ClassName, "Only one element found. Scroll will get locked", this);
  if (children.empty()) return view->SetEnabled(false);
  if (view->horizontal && view->vertical) {
    ZMLogger::LogError(ClassName,
                       "Infinite Scroll doesn't support scrolling in both directions, please choose one direction "
                       "(horizontal or vertical)",
                       this);
  }
  view->limit = engine::ScrollLimit::None;
  isAxis[0] = view->horizontal;
  isAxis[1] = view->vertical;
  items.clear();
  for (engine::SceneObject* child : children) items.emplace_back(&Rectangle::Of(*child));
  measured = false;
  view->onChanged.Remove(this, &ZMInfiniteScrollPositioner::OnScroll);
  view->onChanged.Add(this, &ZMInfiniteScrollPositioner::OnScroll);
}

void ZMInfiniteScrollPositioner::Measure(Rectangle& content) {
  measured = true;
  const glm::vec2 recordOffset = glm::abs(items.at(1)->Offset() - items.at(0)->Offset());
  disableMargin = recordOffset * static_cast<float>(items.size()) * 0.5f;
  // Nobody arranges the items from now on, and the content keeps the size that they gave it.
  const glm::vec2 size = content.Size();
  if (!content.size.width && !content.anchor.Stretches(0)) content.SetWidth(size.x);
  if (!content.size.height && !content.anchor.Stretches(1)) content.SetHeight(size.y);
  for (auto* arranger : content.Object().GetAll<engine::Arranger>()) arranger->SetEnabled(false);
}

void ZMInfiniteScrollPositioner::OnScroll(glm::vec2) {
  Rectangle& content = *Object().Need<ScrollView>().content;
  if (!measured) Measure(content);
  engine::SceneObject& list = content.Object();
  const glm::vec2 middle = Rectangle::Of(*this).LocalBox().Center();  // the pivot may be at an edge
  for (const auto& item : items) {
    for (int axis = 0; axis < 2; ++axis) {
      if (!isAxis[axis]) continue;
      const float at = GetTransform().ToLocal(item->GetTransform().Position())[axis] - middle[axis];
      const bool forward = at > disableMargin[axis] + treshold;
      if (!forward && at >= -disableMargin[axis]) continue;
      glm::vec2 offset = item->Offset();
      offset[axis] += disableMargin[axis] * (forward ? -2.f : 2.f);
      item->SetOffset(offset);
      if (forward) {
        list.Children().back()->SetAsFirstSibling();
      } else {
        list.Children().front()->SetAsLastSibling();
      }
    }
  }
}

}  // namespace ZMCommon
