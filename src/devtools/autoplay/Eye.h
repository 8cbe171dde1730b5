#pragma once

#include <glm/vec2.hpp>

#include <optional>
#include <string>

namespace Inkleaf {

/// Watches the fingers that show a child what to do, and learns the move from them.
class Eye {
 public:
  /// Once a frame.
  void Look();
  bool SeesFinger() const { return pass.has_value(); }
  /// Whether a gesture was shown from its beginning to its end since Forget.
  bool Shown() const { return shown.has_value(); }
  void Forget() { pass.reset(), shown.reset(); }
  /// The same move, but where the finger has shown it: one that points beside the thing leads nowhere. After some vain
  /// attempts it is an error, and the move is made as it is.
  std::string Follow(const std::string& move);

  std::string step;  // which its errors name

 private:
  /// In pixels.
  struct Gesture {
    glm::vec2 from, to;
    float reach = 0;  // how far it gets from there; its way may be a circle
    bool IsTap() const;
    bool IsLike(const Gesture& other) const;
  };
  void EndPass();

  std::optional<Gesture> pass, shown, followed;  // the first is going on
  double passBegan = 0;
  int timesFollowed = 0;
};

}  // namespace Inkleaf
