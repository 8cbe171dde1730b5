#pragma once

#include "lesson/chains/TimelineBehaviour.h"
#include "lesson/stage/LessonUtils.h"
#include "lesson/stage/hosts/ZumoTeaching.h"

#include <string>

namespace ZM::LK::Core {

class LessonTeachingBoardAssets;

/// The stage services shared by a group of activities. It also handles the events that timelines send to the stage;
/// docs/engine/stage.md lists them.
class LessonUtilsHolder : public TimelineBehaviour, public Inkleaf::IStageHosts {
 public:
  engine::Ref<ZMCommon::SoundPlayer> lessonSectorSoundPlayer;
  engine::Ref<LessonTeachingBoardAssets> teachingBoardAssets;

  LessonUtils* Utils() const { return utils.Get(); }
  /// Call it first.
  void SetUtils(LessonUtils* stage);
  ZMCommon::SoundPlayer* LessonSectorSoundPlayer() const { return lessonSectorSoundPlayer.Get(); }

  /// A line that is still playing isn't started again, unless it is forced.
  void PlaySound(const std::string& name, engine::SceneObject* parent = nullptr, bool forcePlay = false);
  void PlayZumoAnimation(const std::string& animation, float crossFade) override;
  void PlayFennoAnimation(const std::string& animation, float crossFade) override;

  /// Changes the background, behind a cover, to the LessonBackgroundType of that name. "TransitionIn" and
  /// "TransitionOut" only cover and uncover the stage. Does nothing without a stage, and throws for any other name.
  void ChangeBackground(const std::string& type);
  /// Covers the stage, calls back, and uncovers it. Without a stage it calls back at once.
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
