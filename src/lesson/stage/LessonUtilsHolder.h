#pragma once

#include "lesson/chains/TimelineBehaviour.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/hosts/ZumoTeaching.h"

#include <string>

namespace ZM::LK::Core {

class LessonTeachingBoardAssets;

/// What a group of activities has in its hand of the stage. It also does what a timeline asks of the stage:
/// docs/engine/stage.md lists the events.
class LessonUtilsHolder : public TimelineBehaviour, public Inkleaf::IStageHosts {
 public:
  engine::Ref<ZMCommon::SoundPlayer> lessonSectorSoundPlayer;
  engine::Ref<LessonTeachingBoardAssets> teachingBoardAssets;

  LessonUtils* Utils() const { return utils.Get(); }
  /// Before all else.
  void SetUtils(LessonUtils* stage);
  ZMCommon::SoundPlayer* LessonSectorSoundPlayer() const { return lessonSectorSoundPlayer.Get(); }

  /// Unless it is forced, a line that is being said doesn't begin a second time.
  void PlaySound(const std::string& name, engine::SceneObject* parent = nullptr, bool forcePlay = false);
  void PlayZumoAnimation(const std::string& animation, float crossFade) override;
  void PlayFennoAnimation(const std::string& animation, float crossFade) override;

  /// The name of a LessonBackgroundType, which comes while the view is closed; or "TransitionIn" and "TransitionOut",
  /// which only close and open it. Does nothing without a stage, and throws at any other name.
  void ChangeBackground(const std::string& type);
  /// Closes the view, calls back, and opens it again. Without a stage it calls back at once.
  void ChangeBackground(engine::Callback<> callback, CameraTransitionType transition = CameraTransitionType::ZoomIn);

  void SwapTeachingBoardAssetsPage(int pageIndex, engine::Callback<> callback = {});
  void SwapTeachingBoardAssetsToNextPage(engine::Callback<> callback = {});

  void OnStart(const std::string& eventName, const std::string& eventParam) override;
  void OnEvaluate(const std::string& eventName, const std::string& eventParam, float lerp) override;

 private:
  LessonBackgroundLoader* Backgrounds() const { return utils ? utils->BackgroundLoader() : nullptr; }

  engine::Ref<LessonUtils> utils;
};
ENGINE_DESCRIBE(LessonUtilsHolder, (TimelineBehaviour), (lessonSectorSoundPlayer, teachingBoardAssets))

}  // namespace ZM::LK::Core
