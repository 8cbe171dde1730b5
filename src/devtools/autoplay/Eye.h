#pragma once

#include <glm/vec2.hpp>

#include <optional>
#include <string>

namespace Inkleaf {

/// Watches the animated finger that shows a child what to do, and recognises the gesture.
class Eye {
 public:
  /// Call this once in each frame.
  void Look();
  bool SeesFinger() const { return pass.has_value(); }
  /// Returns whether a whole gesture was shown since the last call of Forget.
  bool Shown() const { return shown.has_value(); }
  void Forget() { pass.reset(), shown.reset(); }
  /// Returns the move with the positions that the finger has shown, to test that they are right. If the same gesture
  /// was followed several times without effect, logs an error and returns the move unchanged.
  std::string Follow(const std::string& move);

  std::string step;  // the name for its errors

 private:
  /// In pixels.
  struct Gesture {
    glm::vec2 from, to;
    float reach = 0;  // how far it gets from there; its way may be a circle
    bool IsTap() const;
    bool IsLike(const Gesture& other) const;
  };
  void EndPass();

  // the gesture that is being shown, the last complete one, and the last one that was followed
  std::optional<Gesture> pass, shown, followed;
  double passBegan = 0;
  int timesFollowed = 0;
};

}  // namespace Inkleaf
