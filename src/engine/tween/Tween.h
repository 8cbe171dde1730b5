#pragma once

#include "engine/base/Color.h"
#include "engine/routine/Routine.h"
#include "engine/tween/Motion.h"

#include <glm/vec2.hpp>
#include <glm/vec3.hpp>

#include <memory>
#include <vector>

namespace engine {

class Sequence;
struct Tinted;

enum class Axis { X, Y, Z };

/// How a shake or a punch oscillates.
struct Swing {
  int vibrato = 10;       // oscillations per second
  float randomness = 90;  // 0 moves back and forth along one line
  bool fadeOut = true;
};

/// How an object follows a path.
struct PathStyle {
  bool local = false;     // whether the points are relative to the parent
  bool straight = false;  // straight lines between the points instead of a smooth curve
  // Turns the object's right side towards a point further along the path: 0.1 is a tenth of the path ahead.
  float lookAhead = 0;
};

/// An animation that runs by itself until it has finished:
///
///     Tween::Move(card, {1, 2, 0}, 0.5).Ease(Ease::OutBack).OnDone(Bind(this, &Card::Landed));
///
/// Keep the returned Tween to pause, replace or end it; it becomes null when it has finished. A tween reads its start
/// values when it first moves. It ends without a call when its object is destroyed, and continues while the object is
/// inactive. Tweens are updated before routines, so a routine that waits as long as a tween lasts finds it finished.
class Tween {
 public:
  static constexpr int Endless = -1;

  Tween() = default;

  // Positions. With an axis, other tweens may move the other two.
  static Tween Move(SceneObject& object, glm::vec3 to, double seconds);
  static Tween Move(SceneObject& object, Axis axis, float to, double seconds);
  static Tween MoveLocal(SceneObject& object, glm::vec3 to, double seconds);
  static Tween MoveLocal(SceneObject& object, Axis axis, float to, double seconds);
  /// Moves in arcs above the straight line.
  static Tween Jump(SceneObject& object, glm::vec3 to, float height, int jumps, double seconds);
  /// Moves from the current position through the points, at a constant speed.
  static Tween Path(SceneObject& object, std::vector<glm::vec3> points, double seconds, PathStyle style = {});

  // The Rectangle of an object on a canvas.
  static Tween MoveOffset(SceneObject& object, glm::vec2 to, double seconds);
  static Tween Resize(SceneObject& object, glm::vec2 to, double seconds);

  // Rotations, in degrees.
  static Tween Turn(SceneObject& object, glm::vec3 angles, double seconds);  // the shortest way
  static Tween TurnLocal(SceneObject& object, glm::vec3 angles, double seconds);
  /// Each local angle separately, also beyond 360: {0, 0, 720} turns twice.
  static Tween TurnFully(SceneObject& object, glm::vec3 angles, double seconds);
  /// Relative to the current rotation, about the object's own axes.
  static Tween TurnBy(SceneObject& object, glm::vec3 angles, double seconds);

  static Tween Scale(SceneObject& object, glm::vec3 to, double seconds);
  static Tween Scale(SceneObject& object, float to, double seconds);
  static Tween Scale(SceneObject& object, Axis axis, float to, double seconds);

  // Colours, of the object's first component that has one.
  static Tween Tint(SceneObject& object, Color to, double seconds);
  static Tween Tint(Tinted& graphic, Color to, double seconds);
  static Tween Fade(SceneObject& object, float alpha, double seconds);
  static Tween Fade(Tinted& graphic, float alpha, double seconds);

  // Around the current value and back: a random shake, or a punch along one line.
  static Tween ShakePosition(SceneObject& object, glm::vec3 strength, double seconds, Swing swing = {});
  static Tween ShakeRotation(SceneObject& object, glm::vec3 degrees, double seconds, Swing swing = {});
  static Tween ShakeScale(SceneObject& object, glm::vec3 strength, double seconds, Swing swing = {});
  /// With an elasticity of 0 it swings to one side only, with 1 equally far to both.
  static Tween PunchPosition(SceneObject& object, glm::vec3 by, double seconds, int vibrato = 10, float elasticity = 1);
  static Tween PunchRotation(SceneObject& object, glm::vec3 degrees, double seconds, int vibrato = 10,
                             float elasticity = 1);
  static Tween PunchScale(SceneObject& object, glm::vec3 by, double seconds, int vibrato = 10, float elasticity = 1);

  /// Any value: Value(this, 0, 1, 0.5, &Page::SetBrightness), or a lambda.
  template <class O, class T, class U = T, class Set>
  static Tween Value(O* owner, T from, U to, double seconds, Set set);
  /// Any property, from its current value: Property(bar, &Bar::Size, &Bar::SetSize, {200, 80}, 0.5).
  template <class O, class Get, class Set>
  static Tween Property(O& of, Get get, Set set, std::remove_cvref_t<std::invoke_result_t<Get&, O&>> to,
                        double seconds);

  /// Anything else: take(object) returns the start value, and show(object, start, part) applies a part of the change.
  template <class O, class Take, class Show>
  static Tween Run(O& of, double seconds, Take take, Show show);

  /// Several tweens one after another or at the same time: see Sequence.h.
  static engine::Sequence Sequence();

  // Settings.
  Tween Ease(engine::Ease ease) const;  // default: OutQuad
  Tween Delay(double seconds) const;
  Tween Loops(int rounds, Loop loop = Loop::Restart) const;
  Tween Unscaled() const;             // uses the clock that no time scale changes
  Tween OnlyWhileActive() const;      // pauses while its object is inactive
  Tween BoundTo(Owner& owner) const;  // also ends when this owner is destroyed
  Tween Keep() const;                 // can be restarted after its end

  // Callbacks. A new one replaces the previous one.
  Tween OnUpdate(Callback<> call) const;  // after each update
  Tween OnDone(Callback<> call) const;    // at its end; never after Kill
  Tween OnKill(Callback<> call) const;    // when Kill ends it early

  void Pause() const;
  void Resume() const;
  void Restart() const;
  void Rewind() const;    // to the start, and pauses there
  void Complete() const;  // jumps to the end; an endless one ends at its current value
  void Kill() const;      // ends at the current value

  /// Whether it hasn't finished yet.
  bool IsActive() const;
  bool IsPlaying() const;  // and isn't paused
  explicit operator bool() const { return IsActive(); }

  // All tweens that move an object or one of its components, or are bound to it.
  static void KillAll(const Owner& target);
  static void CompleteAll(const Owner& target);
  static bool IsPlayingOn(const Owner& target);

  /// co_await tween: waits until it has finished.
  auto operator co_await() const {
    return Until([tween = *this] { return !tween.IsActive(); });
  }

 protected:
  friend class engine::Sequence;
  static Tween Begin(std::unique_ptr<Motion> motion);
  Motion* Running() const { return motion.Get(); }

 private:
  Ref<Motion> motion;
};

namespace detail {

template <class T>
T Blend(const T& from, const T& to, float part) {
  return part == 1 ? to : T(from + (to - from) * part);
}
inline Color Blend(const Color& from, const Color& to, float part) {
  const glm::vec4 mixed = Blend(from.Vector(), to.Vector(), part);
  return {mixed.r, mixed.g, mixed.b, mixed.a};
}

template <class O, class Take, class Shower>
class MotionOf final : public Motion {
 public:
  MotionOf(O& of, double seconds, Take taker, Shower shower)
      : Motion(Ref<O>(&of).AsOwner(), seconds), object(of), take(std::move(taker)), show(std::move(shower)) {}

 private:
  void Begin() override { start = take(object); }
  void Show(double part) override { show(object, start, static_cast<float>(part)); }

  O& object;  // alive while its owner is
  Take take;
  Shower show;
  std::invoke_result_t<Take&, O&> start{};
};

}  // namespace detail

template <class O, class Take, class Show>
Tween Tween::Run(O& of, double seconds, Take take, Show show) {
  return Begin(std::make_unique<detail::MotionOf<O, Take, Show>>(of, seconds, std::move(take), std::move(show)));
}

template <class O, class Get, class Set>
Tween Tween::Property(O& of, Get get, Set set, std::remove_cvref_t<std::invoke_result_t<Get&, O&>> to, double seconds) {
  using T = decltype(to);
  return Run(
      of, seconds, [get](O& object) mutable -> T { return std::invoke(get, object); },
      [set, to](O& object, const T& from, float part) mutable {
        std::invoke(set, object, detail::Blend(from, to, part));
      });
}

template <class O, class T, class U, class Set>
Tween Tween::Value(O* owner, T from, U to, double seconds, Set set) {
  using V = std::conditional_t<std::is_arithmetic_v<T>, float, T>;
  return Property(
      *owner, [from](O&) { return static_cast<V>(from); },
      [set](O& on, const V& value) mutable {
        if constexpr (std::is_invocable_v<Set&, const V&>) {
          set(value);
        } else {
          std::invoke(set, on, value);
        }
      },
      static_cast<V>(to), seconds);
}

}  // namespace engine
