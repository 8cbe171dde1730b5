#include "engine/ui/Pointers.h"

#include "engine/input/Touches.h"
#include "engine/run/Screen.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/stage/Stage.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"
#include "engine/window/WindowEvents.h"

#include <algorithm>

namespace engine {
namespace {

constexpr std::size_t kFingers = 32;
constexpr double kOpening = 1;  // the longest time in which a click may open something
constexpr float kSlip = 100;    // how far a finger may slide in a tap, in pixels of a screen 720 high

/// Finds objects at a point, the one drawn last first: so it walks the tree from its end.
void Collect(const Canvas& canvas, SceneObject& object, glm::vec2 point, bool onlyFirst,
             std::vector<SceneObject*>& found) {
  const Groups groups = Groups::On(object);
  if ((groups.canvas && groups.canvas != &canvas) || !groups.touchable) return;
  const glm::vec2 local = object.transform.InPlane(point);
  if (groups.clipped && !Rectangle::Of(object).LocalBox().Contains(local)) return;
  if (groups.mask) {
    const Graphic* shape = object.Get<Graphic>();
    if (shape && !shape->LocalBounds().Contains(local)) return;
  }
  const auto children = object.Children();
  for (std::size_t i = children.size(); i-- > 0;) {
    if (children[i]->IsActiveInScene()) Collect(canvas, *children[i], point, onlyFirst, found);
    if (onlyFirst && !found.empty()) return;
  }
  for (const Component* component : object.Components()) {
    if (component->Class().stageRole != StageRole::Graphic || !component->IsRunning()) continue;
    if (!static_cast<const Graphic&>(*component).TakesTouch(local)) continue;
    found.push_back(&object);
    return;
  }
}

void CollectAll(glm::vec2 pixel, bool onlyFirst, std::vector<SceneObject*>& found) {
  found.clear();
  const auto passes = World::Get().Part<Stage>().Passes();
  for (std::size_t i = passes.size(); i-- > 0;) {
    const auto* canvas = dynamic_cast<const Canvas*>(passes[i]);
    if (!canvas || !canvas->touchable) continue;
    Collect(*canvas, canvas->Object(), glm::vec2(canvas->ToWorld(pixel)), onlyFirst, found);
    if (onlyFirst && !found.empty()) return;
  }
}

/// How far a finger has gone from where it came down, in pixels of a screen 720 high.
float Way(const Pointer& pointer) {
  const glm::ivec2 screen = Screen::Size();
  return glm::distance(pointer.position, pointer.start) * 720 / static_cast<float>(std::min(screen.x, screen.y));
}

template <class T>
bool Wants(const T&) {
  return true;
}
template <>
bool Wants(const TakesPresses& taker) {
  return taker.WantsPresses();
}
template <>
bool Wants(const TakesDrags& taker) {
  return taker.WantsDrags();
}

template <class T>
T* TakerOn(const Component& component) {
  if (!component.IsRunning()) return nullptr;
  auto* taker = dynamic_cast<T*>(const_cast<Component*>(&component));
  return taker && Wants(*taker) ? taker : nullptr;
}

/// Returns the object itself, or its nearest parent, that handles such events.
template <class T>
SceneObject* FindTaker(SceneObject* from) {
  for (SceneObject* at = from; at; at = at->Parent()) {
    for (const Component* component : at->Components()) {
      if (TakerOn<T>(*component)) return at;
    }
  }
  return nullptr;
}

bool LetsTapsSlide(const SceneObject& dragged) {
  return std::ranges::any_of(dragged.Components(), [](const Component* component) {
    const auto* taker = TakerOn<TakesDrags>(*component);
    return taker && taker->LetsTapsSlide();
  });
}

template <class T, class... Args>
void Tell(const Ref<SceneObject>& whom, void (T::*call)(const Pointer&, Args...), const Pointer& pointer,
          Args... args) {
  SceneObject* object = whom.Get();
  if (!object) return;
  for (std::size_t i = 0; i < object->Components().size(); ++i) {
    Component& component = *object->Components()[i];
    if (T* taker = TakerOn<T>(component)) Guarded(&component, [&] { (taker->*call)(pointer, args...); });
  }
}

}  // namespace

Pointers::Pointers() {
  fingers.reserve(kFingers);
  Touches::All();  // creates the TouchReader first, so that it is updated before this class
  WindowEvents::Instance().onEvent.Add(this, &Pointers::Hear);
  Touches::OnTargetAsked().Add(this, [](glm::vec2 pixel, bool& found) {
    SceneObject* taker = FindTaker<TakesPresses>(At(pixel));
    found = found || (taker && FindTaker<TakesDrags>(taker) != taker);  // a list that hears of presses is no button
  });
  World::Get().AddToPhase(Phase::Input, this, [this] { Step(); });
}

Pointers& Pointers::Instance() { return World::Get().Part<Pointers>(); }

SceneObject* Pointers::At(glm::vec2 pixel) {
  static std::vector<SceneObject*> found;
  CollectAll(pixel, true, found);
  return found.empty() ? nullptr : found.front();
}
void Pointers::AllAt(glm::vec2 pixel, std::vector<SceneObject*>& found) { CollectAll(pixel, false, found); }

bool Pointers::HasJustTakenOver(glm::vec2 pixel) {
  const auto& click = Instance().lastClick;
  if (Time::UnscaledNow() >= click.echoesUntil) return false;
  const SceneObject* taker = FindTaker<TakesPresses>(At(pixel));
  return taker && taker != click.taker.Get() && taker == FindTaker<TakesPresses>(At(click.pixel));
}

bool Pointers::IsOverInterface(int touch) {
  for (const Finger& finger : Instance().fingers) {
    if (finger.pointer.id == touch) return static_cast<bool>(finger.pointer.over);
  }
  return false;
}

Pointers::Finger& Pointers::FingerOf(int id) {
  for (Finger& finger : fingers) {
    if (finger.pointer.id == id) return finger;
  }
  fingers.emplace_back().pointer.id = id;
  fingers.back().entered.reserve(8);
  return fingers.back();
}

void Pointers::Step() {
  // Counted from the last frame, since opening a page may block this one.
  if (Time::UnscaledNow() - Time::UnscaledDelta() < lastClick.opensUntil &&
      FindTaker<TakesPresses>(At(lastClick.pixel)) != lastClick.taker.Get()) {
    lastClick.opensUntil = 0;
    lastClick.echoesUntil = Time::UnscaledNow() + kDoubleTap;  // a child who sees nothing happen taps again
  }
  for (std::size_t i = 0; i < Touches::All().size(); ++i) {
    const Touch touch = Touches::All()[i];
    Finger& finger = FingerOf(touch.id);
    finger.pointer.position = touch.position;
    finger.pointer.delta = touch.delta;
    SceneObject* over = At(touch.position);
    finger.pointer.over = over;
    switch (touch.phase) {
      case TouchPhase::Began: Begin(finger, touch); break;
      case TouchPhase::Moved: Move(finger); break;
      case TouchPhase::Stationary: break;
      case TouchPhase::Ended: End(finger, false); break;
      case TouchPhase::Canceled: End(finger, true); break;
    }
    Hover(finger, touch.IsOver() ? nullptr : over);
  }
}

void Pointers::Begin(Finger& finger, const Touch& touch) {
  Pointer& pointer = finger.pointer;
  SceneObject* over = pointer.over.Get();
  pointer.start = touch.position;
  pointer.pressed = over;
  pointer.canvas = over ? Canvas::Of(*over) : nullptr;
  finger.presses = HasJustTakenOver(touch.position) ? nullptr : FindTaker<TakesPresses>(over);
  finger.drags = FindTaker<TakesDrags>(over);
  finger.down = true;
  finger.dragging = false;
  Tell(finger.presses, &TakesPresses::OnPressed, pointer);
  Tell(finger.drags, &TakesDrags::OnDragExpected, pointer);
}

void Pointers::Move(Finger& finger) {
  if (!finger.down || !finger.drags) return;
  if (!finger.dragging) {
    float threshold = 0;
    for (const Component* component : finger.drags->Components()) {
      if (const auto* taker = TakerOn<TakesDrags>(*component)) threshold = std::max(threshold, taker->DragThreshold());
    }
    if (Way(finger.pointer) < threshold) return;
    finger.dragging = true;
    Tell(finger.drags, &TakesDrags::OnDragBegun, finger.pointer);
  }
  if (finger.presses && finger.presses != finger.drags &&
      !(Way(finger.pointer) < kSlip && LetsTapsSlide(*finger.drags))) {
    // Dragging a list by one of its buttons must not click the button.
    Tell(finger.presses, &TakesPresses::OnReleased, finger.pointer);
    finger.presses = nullptr;
  }
  Tell(finger.drags, &TakesDrags::OnDragged, finger.pointer);
}

void Pointers::End(Finger& finger, bool canceled) {
  if (!finger.down) return;
  if (!canceled) Move(finger);
  finger.down = false;
  const Ref<SceneObject> presses = finger.presses;
  const auto isOn = [&presses](SceneObject* object) { return FindTaker<TakesPresses>(object) == presses.Get(); };
  const bool hasLeft = !isOn(finger.pointer.over.Get());
  const bool stays = !hasLeft || (Way(finger.pointer) < kSlip && isOn(At(finger.pointer.start)));
  Tell(presses, &TakesPresses::OnReleased, finger.pointer);
  if (!canceled && presses && stays) {
    const glm::vec2 on = hasLeft ? finger.pointer.start : finger.pointer.position;
    lastClick = {presses, on, Time::UnscaledNow() + kOpening, Time::UnscaledNow() + kDoubleTap};
    Tell(presses, &TakesPresses::OnClicked, finger.pointer);
  }
  if (std::exchange(finger.dragging, false)) Tell(finger.drags, &TakesDrags::OnDragEnded, finger.pointer);
  finger.presses = finger.drags = nullptr;
}

void Pointers::Hover(Finger& finger, SceneObject* over) {
  auto& entered = finger.entered;
  for (std::size_t i = 0; i < entered.size(); ++i) {
    const Ref<SceneObject> object = entered[i];
    if (object && over && over->IsUnder(*object)) continue;
    Tell(object, &TakesHovers::OnLeft, finger.pointer);
    entered[i] = nullptr;
  }
  std::erase(entered, nullptr);
  for (SceneObject* at = over; at; at = at->Parent()) {
    if (FindTaker<TakesHovers>(at) != at || std::ranges::find(entered, at, &Ref<SceneObject>::Get) != entered.end())
      continue;
    entered.push_back(at);
    Tell(entered.back(), &TakesHovers::OnEntered, finger.pointer);
  }
}

void Pointers::Hear(const WindowEvent& event) {
  if (event.kind != WindowEvent::Kind::Hover && event.kind != WindowEvent::Kind::Wheel) return;
  Finger& mouse = FingerOf(Pointer::kMouse);
  mouse.pointer.position = event.position;
  SceneObject* over = At(event.position);
  mouse.pointer.over = over;
  Hover(mouse, over);
  if (event.kind == WindowEvent::Kind::Wheel)
    Tell(Ref(FindTaker<TakesWheel>(over)), &TakesWheel::OnWheel, mouse.pointer, event.wheel);
}

}  // namespace engine
