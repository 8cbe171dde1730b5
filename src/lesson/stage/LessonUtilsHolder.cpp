#include "lesson/stage/LessonUtilsHolder.h"

#include "common/text/TextTools.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/fields/Enum.h"
#include "lesson/language/RegularExpressionHelper.h"
#include "lesson/props/tweens/DarkMask.h"
#include "lesson/sound/ActivitySoundManager.h"
#include "lesson/stage/board/LessonTeachingBoard.h"
#include "lesson/stage/board/LessonTeachingBoardAssets.h"
#include "lesson/stage/timeline/IGTimelineEvent.h"
#include "sound/SoundPlayer.h"

#include <stdexcept>

namespace ZM::LK::Core {
namespace {

/// Returns the numbers in a text, and the usual ones for those that the text leaves out.
std::vector<float> Numbers(const std::string& text, std::vector<float> usual) {
  const std::vector<float> given = RegularExpressionHelper::GetFloatArray(text);
  std::copy_n(given.begin(), std::min(given.size(), usual.size()), usual.begin());
  return usual;
}

bool SaysShow(const std::string& text) { return engine::utf8::Lowered(text).find("show") != std::string::npos; }

}  // namespace

void LessonUtilsHolder::SetUtils(LessonUtils* stage) {
  utils = stage;
  if (teachingBoardAssets) teachingBoardAssets->Initialize();
}

void LessonUtilsHolder::PlaySound(const std::string& name, engine::SceneObject* parent, bool forcePlay) {
  if (!ActivitySoundManager::GetCurrentAudioClip(name)) {
    engine::log::Error("{}: no soundList has the sound \"{}\"", Object().Path(), name);
  }
  if (forcePlay || !lessonSectorSoundPlayer || !lessonSectorSoundPlayer->IsSoundPlaying(name))
    ActivitySoundManager::PlaySound(name, parent);
}

void LessonUtilsHolder::PlayZumoAnimation(const std::string& animation, float crossFade) {
  if (utils && utils->zumoHolder) utils->zumoHolder->PlayAnimalAnimation(animation, crossFade);
}
void LessonUtilsHolder::PlayFennoAnimation(const std::string& animation, float crossFade) {
  if (utils && utils->fennoHolder) utils->fennoHolder->PlayAnimalAnimation(animation, crossFade);
}

void LessonUtilsHolder::ChangeBackground(const std::string& type) {
  LessonBackgroundLoader* backgrounds = Backgrounds();
  if (!backgrounds) return;
  const std::string command = engine::utf8::Lowered(type);
  if (command == "transitionin") return backgrounds->TransitionIn(CameraTransitionType::ZoomIn);
  if (command == "transitionout") return backgrounds->TransitionOut();
  const auto found = engine::EnumFromName<LessonBackgroundType>(type);
  if (!found) throw std::invalid_argument(Object().Path() + ": there is no background called " + type);
  backgrounds->SwitchToBackground(*found, CameraTransitionType::ZoomIn);
}

void LessonUtilsHolder::ChangeBackground(engine::Callback<> callback, CameraTransitionType transition) {
  LessonBackgroundLoader* backgrounds = Backgrounds();
  if (!backgrounds) return callback();
  backgrounds->TransitionIn(transition, engine::Bind(backgrounds, [backgrounds, callback] {
                              backgrounds->TransitionOut();
                              callback();
                            }));
}

void LessonUtilsHolder::SwapTeachingBoardAssetsPage(int pageIndex, engine::Callback<> callback) {
  teachingBoardAssets->ShowPage(pageIndex, std::move(callback));
}
void LessonUtilsHolder::SwapTeachingBoardAssetsToNextPage(engine::Callback<> callback) {
  teachingBoardAssets->ShowNextPage(std::move(callback));
}

void LessonUtilsHolder::OnStart(const std::string& eventName, const std::string& eventParam) {
  constexpr float kCrossFade = 0.1f;
  switch (engine::EnumFromName<IGTimelineEvent>(eventName).value_or(IGTimelineEvent::Other)) {
    case IGTimelineEvent::PlaySound: return PlaySound(eventParam, &Object());
    case IGTimelineEvent::ChangeBackground: return ChangeBackground(eventParam);
    case IGTimelineEvent::PlayZumoAnimation: return PlayZumoAnimation(eventParam, kCrossFade);
    case IGTimelineEvent::PlayFennoAnimation: return PlayFennoAnimation(eventParam, kCrossFade);
    case IGTimelineEvent::MoveCamera: {
      const auto n = Numbers(eventParam, {0, 0, 0, 0});
      return utils->MoveCamera({n[0], n[1], n[2]}, n[3]);
    }
    case IGTimelineEvent::ShakeCamera: {
      const auto n = Numbers(eventParam, {0, 0, 0, 0, 10, 90});
      return utils->ShakeCamera(n[3], {n[0], n[1], n[2]}, static_cast<int>(n[4]), n[5]);
    }
    case IGTimelineEvent::MoveTeachingBoard:
      return SaysShow(eventParam) ? utils->teachingBoard->Show({}, true) : utils->teachingBoard->Hide();
    case IGTimelineEvent::SwapTeachingBoardPage: {
      if (eventParam.empty()) return SwapTeachingBoardAssetsToNextPage();
      const std::optional<int> page = Inkleaf::ReadInteger(eventParam);
      if (!page) throw std::invalid_argument(Object().Path() + ": expected the number of a page, not " + eventParam);
      return SwapTeachingBoardAssetsPage(*page);
    }
    case IGTimelineEvent::TakePhoto: return utils->zumoHolder->TakePhoto(eventParam);
    case IGTimelineEvent::PlayShutterEffect: return utils->PlayShutterEffect();
    case IGTimelineEvent::ShowDarkMash: return SaysShow(eventParam) ? utils->darkMask->Show() : utils->darkMask->Hide();
    default: return;
  }
}

void LessonUtilsHolder::OnEvaluate(const std::string& eventName, const std::string&, float lerp) {
  if (eventName == "ChangeBackgroundLerp" && Backgrounds()) Backgrounds()->ChangeCurrentBackgroundLerp(lerp);
}

}  // namespace ZM::LK::Core
