#include "lesson/props/tweens/DarkMask.h"

#include "engine/scene/Time.h"

#include <algorithm>

namespace ZM::LK::Core {

void DarkMask::Show(std::optional<int> sortingOrder, std::optional<float> position, bool disableTouch) {
  engine::Transform& place = GetTransform();
  if (!originalSortingOrder) originalSortingOrder = mask->order, originalPosition = place.Position().z;
  mask->order = sortingOrder.value_or(*originalSortingOrder);
  place.SetPosition({place.Position().x, place.Position().y, position.value_or(*originalPosition)});
  mask->SetEnabled(true);
  targetAlpha = 0.5f;
  if (disableTouch) blockCollider->SetEnabled(true);
}

void DarkMask::Hide() {
  targetAlpha = 0;
  blockCollider->SetEnabled(false);
}

void DarkMask::OnFrame() {
  if (currentAlpha == targetAlpha) return;
  const float step = engine::Time::Delta();
  currentAlpha += std::clamp(targetAlpha - currentAlpha, -step, step);
  mask->SetTint(mask->Tint().WithAlpha(currentAlpha));
  if (currentAlpha == 0) mask->SetEnabled(false);
}

}  // namespace ZM::LK::Core
