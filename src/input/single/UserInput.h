#pragma once

#include "input/single/UserInputInterfaces.h"

#include <memory>
#include <optional>

namespace Education {

/// Follows one touch from the moment it comes down until it is lifted, and nobody else's meanwhile. It ends with its
/// owner; Dispose ends it earlier.
class UserInput : public engine::Owner {
 public:
  /// The gesture detector may be missing.
  UserInput(std::unique_ptr<IGestureDetector> detector, std::unique_ptr<ITouchValidator> touchValidator);

  void SetListener(engine::Ref<IUserInputListener> heard) { listener = std::move(heard); }
  void Activate() { activated = true; }
  bool IsActivated() const { return activated; }
  /// The touch that it follows ends now.
  void Deactivate();
  void Dispose();

 private:
  void HandleTouchDown(ZMTouch& touch);
  void HandleTouching(ZMTouch& touch);
  void HandleTouchUp(ZMTouch& touch);

  std::unique_ptr<IGestureDetector> gestureDetector;
  std::unique_ptr<ITouchValidator> validator;
  engine::Ref<IUserInputListener> listener;
  std::optional<int> touchID;
  glm::vec2 oldPosition{0};
  bool activated = true;
};

}  // namespace Education
