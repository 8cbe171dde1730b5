#pragma once

#include "common/collections/CommonCollections.h"
#include "engine/animation/Curve.h"
#include "engine/base/Color.h"
#include "engine/scene/Looks.h"
#include "lesson/chains/FinishListener.h"

#include <string>
#include <vector>

namespace ZM::LK::Lesson {

/// Colours the listed pictures and texts along a curve, or without any what is on its own object. It finishes at the
/// curve's last key; with a looping curve it never finishes.
class CurveColorBehaviour : public Core::InteractBehaviourTrigger {
 public:
  std::vector<engine::Ref<engine::Tinted>> svgs, sprites, texts, textsPro;
  engine::Curve curve;

  void DoMyInteractLogic() override;
  void StopChange() { StopWork(); }
  void AddSVGs(engine::Tinted& graphic) {
    Inkleaf::CommonUtils::AddNoRepeat(svgs, engine::Ref<engine::Tinted>(&graphic));
  }

 protected:
  virtual void BeginChange() {}
  virtual void Show(float value) = 0;
  virtual void DoFinishSpecialLogic() {}
  std::vector<engine::Tinted*> Targets() const;

 private:
  engine::Routine Change();
};
ENGINE_DESCRIBE(CurveColorBehaviour, (Core::InteractBehaviourTrigger),
                (svgs, sprites, texts, textsPro, curve, StopChange))

/// Fades pictures and texts: the curve is their alpha. What plays several steps in turn initialises the first one last,
/// so that a light that fades in and later out is dark at the start.
class ChangeAlphaBehaviour : public CurveColorBehaviour {
 public:
  bool resetWhenInit = true;

  void DoInitialize() override;
  void ResetAlpha() { Show(curve.At(0)); }
  void setToZeroPoint() { ResetAlpha(); }

 protected:
  void Show(float value) override;
};
ENGINE_DESCRIBE(ChangeAlphaBehaviour, (CurveColorBehaviour), (resetWhenInit, ResetAlpha))

/// Blends from one colour to another; the curve is the progress.
class ChangeColorBehaviour : public CurveColorBehaviour {
 public:
  bool setStartColor = true;  // otherwise it starts with their current colour
  engine::Color startColor, endColor;

  void ResetColor();

 protected:
  void BeginChange() override;
  void Show(float value) override;

 private:
  engine::Color currentStartColor;
};
ENGINE_DESCRIBE(ChangeColorBehaviour, (CurveColorBehaviour), (setStartColor, startColor, endColor, ResetColor))

/// A ChangeColorBehaviour for a picture that is found by its name.
class ChangeSceneNodeColorBehavior : public ChangeColorBehaviour {
 public:
  engine::Ref<engine::SceneObject> tarSceneNode;
  std::string objectName;

  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(ChangeSceneNodeColorBehavior, (ChangeColorBehaviour), (tarSceneNode, objectName))

}  // namespace ZM::LK::Lesson
