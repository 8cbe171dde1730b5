#include "engine/input/TouchReader.h"

#include "engine/run/Screen.h"
#include "engine/scene/Time.h"
#include "engine/scene/World.h"
#include "engine/window/WindowEvents.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace engine {
namespace {

constexpr std::size_t kFingers = 32;  // more would allocate memory

// A hand that rests on the screen, and isn't meant: it lies still, and hasn't come far.
constexpr double kRests = 0.2;         // seconds; few taps last longer
constexpr double kHalts = 1;           // the same for a finger that has moved: it may only be slow
constexpr double kHolds = 3;           // and for one on a thing, if the next one comes down beside everything
constexpr float kRestsWithin = 0.03f;  // of the screen's height
constexpr float kSlides = 0.1f;        // of it too: what went further was dragged, and may halt
constexpr float kOneHand = 0.1f;       // of it too: two fingers so close on a thing hold it together

}  // namespace

TouchReader::TouchReader() : screen(Screen::Size()) {
  touches.reserve(kFingers);
  fingers.reserve(kFingers);
  waiting.reserve(kFingers * 8);
  WindowEvents::Instance().onEvent.Add(this, &TouchReader::Hear);
  World::Get().AddToPhase(Phase::Input, this, [this] { BeginFrame(); });
}

TouchReader& TouchReader::Instance() { return World::Get().Part<TouchReader>(); }

void TouchReader::Hear(const WindowEvent& event) {
  switch (event.kind) {
    case WindowEvent::Kind::TouchDown:
    case WindowEvent::Kind::TouchMove:
    case WindowEvent::Kind::TouchUp:
    case WindowEvent::Kind::TouchCancel: waiting.push_back({event.kind, event.finger, event.position}); break;
    case WindowEvent::Kind::Hover:
      if (touches.empty()) lastPosition = event.position;
      break;
    default: break;
  }
}

void TouchReader::BeginFrame() {
  for (std::size_t i = touches.size(); i-- > 0;) {
    if (touches[i].IsOver()) {
      touches.erase(touches.begin() + static_cast<std::ptrdiff_t>(i));
      fingers.erase(fingers.begin() + static_cast<std::ptrdiff_t>(i));
    } else {
      touches[i].phase = TouchPhase::Stationary;
      touches[i].delta = glm::vec2(0);
    }
  }
  if (std::exchange(screen, Screen::Size()) != screen) CancelAll();
  std::size_t kept = 0;
  for (std::size_t i = 0; i < waiting.size(); ++i) {
    const Waiting event = waiting[i];
    const auto sameFinger = [&event](const Waiting& other) { return other.finger == event.finger; };
    const auto end = waiting.begin() + static_cast<std::ptrdiff_t>(kept);
    if (std::find_if(waiting.begin(), end, sameFinger) != end || !Take(event)) waiting[kept++] = event;
  }
  waiting.resize(kept);
  if (!touches.empty()) lastPosition = touches.front().position;
}

void TouchReader::CancelAll() {
  for (std::size_t i = 0; i < touches.size(); ++i) {
    const auto isOf = [number = fingers[i].number](const Waiting& event) { return event.finger == number; };
    const auto next = std::ranges::find_if(
        waiting, [&](const Waiting& event) { return isOf(event) && event.kind == WindowEvent::Kind::TouchDown; });
    waiting.erase(std::remove_if(waiting.begin(), next, isOf), next);  // the finger's next touch stays whole
    touches[i].phase = TouchPhase::Canceled;
  }
}

bool TouchReader::HasTarget(glm::vec2 pixel) const {
  bool found = false;
  onTargetAsked(pixel, found);
  return found;
}

bool TouchReader::GivesWay(std::size_t index, glm::vec2 next) const {
  if (touches[index].IsOver()) return true;
  const Finger& finger = fingers[index];
  const float way = glm::distance(touches[index].position, finger.start);
  const bool isStill = way < kRestsWithin * screen.y;
  const bool holds = HasTarget(touches[index].position), nextHolds = HasTarget(next);
  if (isStill && !holds && nextHolds) return true;
  if (holds && nextHolds && glm::distance(touches[index].position, next) < kOneHand * screen.y) return false;
  const double patience = holds && !nextHolds ? kHolds : isStill ? kRests : kHalts;
  return Time::UnscaledNow() > finger.stillSince + patience && way < kSlides * screen.y;
}

bool TouchReader::Take(const Waiting& event) {
  const auto finger = std::ranges::find(fingers, event.finger, &Finger::number);
  if (event.kind == WindowEvent::Kind::TouchDown) {
    if (finger != fingers.end()) return false;  // its last touch ends in this frame
    if (!multiTouch && !touches.empty()) {
      for (std::size_t i = 0; i < touches.size(); ++i) {
        if (!GivesWay(i, event.position)) return true;
      }
      for (Touch& touch : touches) {
        if (!touch.IsOver()) touch.phase = TouchPhase::Canceled;
      }
      return false;  // it begins when they are gone
    }
    int id = 0;
    while (std::ranges::find(touches, id, &Touch::id) != touches.end()) ++id;
    touches.push_back({.id = id, .position = event.position});
    fingers.push_back({event.finger, event.position, event.position, Time::UnscaledNow()});
    return true;
  }
  if (finger == fingers.end()) return true;  // a touch that was ignored from its start
  Touch& touch = touches[static_cast<std::size_t>(finger - fingers.begin())];
  if (touch.phase == TouchPhase::Began || touch.IsOver()) return false;
  // A slow frame may bring a whole swipe with its end. What is dragged must first get there.
  if (touch.phase == TouchPhase::Moved && event.kind == WindowEvent::Kind::TouchUp) return false;
  touch.delta += event.position - touch.position;
  touch.position = event.position;
  if (glm::distance(event.position, finger->stillAt) > kRestsWithin * screen.y) {
    finger->stillAt = event.position, finger->stillSince = Time::UnscaledNow();
  }
  switch (event.kind) {
    case WindowEvent::Kind::TouchUp: touch.phase = TouchPhase::Ended; break;
    case WindowEvent::Kind::TouchCancel: touch.phase = TouchPhase::Canceled; break;
    default:
      if (touch.delta != glm::vec2(0)) touch.phase = TouchPhase::Moved;
  }
  return true;
}

}  // namespace engine
