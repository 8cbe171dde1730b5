#pragma once

#include "engine/scene/Looks.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "lesson/chains/TimelineBehaviour.h"

#include <vector>

namespace ZM::LK::Core {

/// Blends a background between two looks, such as night (0) and day (1).
class BackgroundTrasition : public TimelineBehaviour {
 public:
  /// Pictures that fade out together. All groups but the first fade out, one after the other, each in its share of the
  /// blend.
  struct SVGGroup {
    float Weight = 1;
    std::vector<engine::Ref<engine::Tinted>> Renders;
  };
  struct KeyColor {
    float Weight = 1;  // share of the blend for the change from the previous colour to this one
    engine::Color Key;
  };
  struct ChangeColorRender {
    engine::Ref<engine::Tinted> Render;
    std::vector<KeyColor> colors;
  };
  struct MovingObject {
    engine::Ref<engine::SceneObject> objectToMove, startPoint, endPoint;
  };

  float blend = 0;
  float duration = 2;  // seconds of a change that a timeline starts
  std::vector<SVGGroup> svgGroups;
  std::vector<ChangeColorRender> renders;
  std::vector<MovingObject> movingObjects;

  void SetBlend(float value);
  void KillTween() { blendTweener.Kill(); }

  void OnCreated() override { SetBlend(blend); }
  /// The parameter "Night" blends to 0, any other to 1.
  void OnStart(const std::string& eventName, const std::string& eventParam) override;
  void OnEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) override;

 private:
  engine::Tween blendTweener;
};
ENGINE_DESCRIBE(BackgroundTrasition::SVGGroup, (), (Weight, Renders))
ENGINE_DESCRIBE(BackgroundTrasition::KeyColor, (), (Weight, Key))
ENGINE_DESCRIBE(BackgroundTrasition::ChangeColorRender, (), (Render, colors))
ENGINE_DESCRIBE(BackgroundTrasition::MovingObject, (), (objectToMove, startPoint, endPoint))
ENGINE_DESCRIBE(BackgroundTrasition, (TimelineBehaviour),
                (blend, duration, svgGroups, renders, movingObjects, SetBlend))

}  // namespace ZM::LK::Core
