#pragma once

#include "engine/fields/Describe.h"
#include "engine/scene/Component.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/Tween.h"

#include <vector>

namespace ZM::LK::Utils {

/// The tweens that lesson code has started for an object, so that all of them can be ended together. They
/// end with the object in any case.
class TweenerHolder : public engine::Component {
 public:
  /// Takes over the tween's completion callback.
  void Setup(const engine::Tween& tween, engine::Callback<> onFinish);
  bool IsTweening() const;
  /// Ends all tweens that are playing. With `complete` they jump to their end first, and their callbacks run.
  void KillTween(bool complete);

 private:
  std::vector<engine::Tween> myTweenerList;
};
ENGINE_DESCRIBE(TweenerHolder, (engine::Component), ())

namespace TweenerDestroyHelper {

void Record(engine::SceneObject& sceneNode, const engine::Tween& tween, engine::Callback<> onFinish = {});
void KillTween(engine::SceneObject& sceneNode, bool complete = false);
bool IsTweening(const engine::SceneObject& sceneNode);

}  // namespace TweenerDestroyHelper
}  // namespace ZM::LK::Utils
