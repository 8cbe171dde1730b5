#include "input/gestures/ZMGestureRecognizer.h"

#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "input/ZMInput.h"

#include <algorithm>

namespace Inkleaf {
namespace {

ZMGestureRecognizer& Instance() { return engine::World::Get().Part<ZMGestureRecognizer>(); }

}  // namespace

ZMGestureRecognizer::ZMGestureRecognizer() {
  ZMInput& input = ZMInput::Instance();
  input.OnTouchDown.Add(this, [this](ZMTouch& touch) { Feed(touch, &ZMGesture::TouchDown); });
  input.OnTouching.Add(this, [this](ZMTouch& touch) { Feed(touch, &ZMGesture::Touching); });
  input.OnTouchUp.Add(this, [this](ZMTouch& touch) { Feed(touch, &ZMGesture::TouchUp); });
}

void ZMGestureRecognizer::AddGesture(ZMGesture& gesture) { Instance().gestures.emplace_back(&gesture); }
void ZMGestureRecognizer::RemoveGesture(ZMGesture& gesture) {
  auto& gestures = Instance().gestures;
  const auto found = std::ranges::find(gestures, &gesture, &engine::Ref<ZMGesture>::Get);
  if (found != gestures.end()) gestures.erase(found);
}
void ZMGestureRecognizer::RemoveAllGestures() { Instance().gestures.clear(); }

void ZMGestureRecognizer::Feed(ZMTouch& touch, void (ZMGesture::*call)(ZMTouch&)) {
  std::erase(gestures, nullptr);
  // A gesture may add or remove others.
  for (std::size_t i = 0; i < gestures.size(); ++i) {
    if (ZMGesture* gesture = gestures[i].Get()) (gesture->*call)(touch);
  }
}

float ZMGestureRecognizer::ScreenPixelsToCM(float pixels) {
  constexpr float kUsualDensity = 160;
  const float density = engine::Screen::Density();
  return pixels * inchesToCentimeters / (density == 0 ? kUsualDensity : density);
}

}  // namespace Inkleaf
