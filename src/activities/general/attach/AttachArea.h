#pragma once

#include "activities/general/attach/AttachItem.h"
#include "engine/stage/Collider.h"

namespace ZM::LK::Lesson::AttachGameNS {

/// A target in an AttachGame that accepts the items with its key.
class AttachArea : public engine::Component {
 public:
  using Item = AttachGameNS::AttachItem;

  std::string attachKey;  // one character
  std::vector<AttachCallback> attachCallbacks;
  int maxItemCount = 1;
  engine::Ref<engine::SceneObject> attachPoint;  // items move there; without it they stay where they are dropped
  engine::Ref<engine::Collider> colliderArea;    // default: the first on its object or below

  int currentAttachedItemCount = 0;

  virtual void Init();
  /// Counts the item at once, and calls back when it has arrived.
  virtual void AttachItem(Item& item, engine::Callback<> callback);
  virtual bool IsFull() const { return currentAttachedItemCount >= maxItemCount; }
  virtual bool CanAttach(const Item& item) const { return !IsFull() && ContainItem(item); }
  bool ContainItem(const Item& item) const;
  bool IsOverlap(glm::vec3 position) const { return colliderArea->IsEnabled() && colliderArea->Answers(position); }
  engine::SceneObject& AttachParent() const { return attachPoint ? *attachPoint : colliderArea->Object(); }
};
ENGINE_DESCRIBE(AttachArea, (engine::Component), (attachKey, attachCallbacks, maxItemCount, attachPoint, colliderArea))

}  // namespace ZM::LK::Lesson::AttachGameNS
