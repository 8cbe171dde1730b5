#include "lesson/stage/background/LessonBackgroundLoader.h"

#include "content/catalogue/LKDataManager.h"
#include "engine/assets/Template.h"
#include "engine/fields/Enum.h"
#include "lesson/sound/GeneralSoundPlayer.h"

namespace ZM::LK::Core {

namespace {

std::string TemplateOf(LessonBackgroundType type) {
  if (type != LessonBackgroundType::DaysPlace) return LessonBackgroundLoader::BACKGROUND_PATH + engine::EnumName(type);
  const auto& day = ::LK::Core::LKDataManager::Instance().currentCourseInfo;
  if (day && !day->place.empty()) {
    std::string place = "places/" + day->place;
    if (engine::Resources::Exists<engine::Template>(place)) return place;
    // A course that is newer than the application may name a place that the application doesn't have.
    engine::log::Error("{}: there is no place \"{}\", so the plain room is shown", day->id, day->place);
  }
  return TemplateOf(LessonBackgroundType::GreenWindow);
}

}  // namespace

void LessonBackgroundLoader::Initialize() {
  transitionArray.clear();
  for (CameraTransition* transition : Object().GetAllBelow<CameraTransition>(engine::Include::Inactive)) {
    transition->ToggleEnable(false);
    transitionArray.emplace_back(transition);
  }
}

LessonBackground& LessonBackgroundLoader::Load(LessonBackgroundType type) {
  for (const auto& [loaded, background] : backgroundDictionary) {
    if (loaded == type) return *background;
  }
  auto& made = engine::Make<LessonBackground>(TemplateOf(type), &Object());
  backgroundDictionary.emplace_back(type, &made);
  return made;
}

void LessonBackgroundLoader::Show(LessonBackgroundType type) {
  Load(type);
  currentBackgroundType = type;
  float parked = 0;
  for (const auto& [loaded, background] : backgroundDictionary)
    background->GetTransform().SetLocalPosition(loaded == type ? glm::vec3(0) : BACKGROUND_HIDE_POSITION * ++parked);
}

void LessonBackgroundLoader::ChangeBackgroundImmediately(LessonBackgroundType type, engine::Color color,
                                                         CustomBackground::DecoType decoType) {
  if (auto* custom = dynamic_cast<CustomBackground*>(&Load(type))) custom->SetData(color, decoType);
  Show(type);
}

void LessonBackgroundLoader::SwitchToBackground(LessonBackgroundType type, CameraTransitionType transition) {
  TransitionIn(transition, engine::Bind(this, [this, type] {
                 // Scheduled first, so that the stage is shown again even if the background can't be loaded.
                 CallAfter(CameraTransition::WAIT_TIME, engine::Bind(this, &LessonBackgroundLoader::TransitionOut));
                 Show(type);
               }));
}

void LessonBackgroundLoader::ChangeCurrentBackgroundLerp(float lerp) {
  for (const auto& [type, background] : backgroundDictionary) {
    if (type == currentBackgroundType) background->TrySetTransition(lerp);
  }
}

void LessonBackgroundLoader::TransitionIn(CameraTransitionType transition, engine::Callback<> transitionInCallback) {
  if (std::exchange(transitionIn, true)) return transitionInCallback();
  GeneralSoundPlayer::PlaySound("IG_SFX_TransitionIn");
  const auto found = std::ranges::find(transitionArray, transition, &CameraTransition::type);
  if (found == transitionArray.end()) return transitionInCallback();
  currentTransition = *found;
  currentTransition->PlayTransitionIn(std::move(transitionInCallback));
}

void LessonBackgroundLoader::TransitionOut() {
  if (!std::exchange(transitionIn, false) || !currentTransition) return;
  GeneralSoundPlayer::PlaySound("IG_SFX_TransitionOut");
  currentTransition->PlayTransitionOut();
}

bool LessonBackgroundLoader::InCameraTransition() const {
  return std::ranges::any_of(transitionArray, &CameraTransition::InTransition);
}

}  // namespace ZM::LK::Core
