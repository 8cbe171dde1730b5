#pragma once

#include <glm/vec2.hpp>

#include <optional>
#include <string>
#include <vector>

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
  /// Returns the command that does exactly what the finger has shown, to test that this is enough; or the move, if that
  /// can't be shown.
  std::string Follow(const std::string& move) const;

 private:
  struct Gesture {
    std::vector<glm::vec2> way;  // the pixel of its tip in each frame
    bool IsTap() const;
  };
  void EndPass();

  std::optional<Gesture> pass, shown;  // the gesture that is being shown, and the last complete one
  double passBegan = 0;
};

}  // namespace Inkleaf
