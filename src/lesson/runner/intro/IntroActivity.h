#pragma once

#include "engine/stage/Picture.h"
#include "engine/ui/Text.h"
#include "lesson/behaviours/PopupBehaviour.h"
#include "lesson/props/frames/SVGAnimatorBase.h"
#include "lesson/runner/activity/UtilsHolderActivity.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Opens a task: a balloon brings its name and picture, the hosts wave, Zumo says the name, and the balloon flies on.
class IntroActivity : public ZM::LK::Core::UtilsHolderActivity {
 public:
  enum class EnumIntroBackgroundType { Grass = 1, Beach, Indoor, Street, Sand };
  using Popups = std::vector<engine::Ref<ZM::LK::Lesson::PopupBehaviour>>;

  engine::Ref<ZM::LK::Core::LessonAnimalHolder> zumo, fenno;
  engine::Ref<engine::SceneObject> visual, hotAirBalloon;
  engine::Ref<engine::Text> text;
  engine::Ref<engine::Picture> icon;
  engine::Ref<ZM::LK::Core::SVGAnimator> smokeFrameAnimator;
  engine::Ref<ZM::LK::Core::FinishListener> smokeListener;  // starts with the balloon's flight
  std::vector<engine::Ref<engine::SceneObject>> backgroundList;
  std::vector<engine::Ref<engine::SceneObject>> balloonList, cloudList;  // they drift to and fro
  Popups popups;
  /// The sound of a task's title is named like the task, with "_Zumoko" appended.
  std::vector<engine::Asset<SoundInfo>> defaultVoices, voices;

  void SetupIntro(Popups shown, EnumIntroBackgroundType backgroundType);
  void SetupPopups();
  void SetVOs(std::vector<engine::Asset<SoundInfo>> vos) { voices = std::move(vos); }

  void Initialize() override;
  void DoStart() override;
  void DoFinish() override;

 private:
  void SetupSounds();
  void ShowOtherHosts(bool shown) const;
  void BgObjectsMoveAround() const;
  engine::Routine Flow();
  engine::Routine ShowIcon(std::string path);
  void Wave() const;
};
ENGINE_DESCRIBE(IntroActivity, (ZM::LK::Core::UtilsHolderActivity),
                (zumo, fenno, visual, hotAirBalloon, text, icon, smokeFrameAnimator, smokeListener, backgroundList,
                 balloonList, cloudList, popups, defaultVoices, voices))

}  // namespace Inkleaf
