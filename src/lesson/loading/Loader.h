#pragma once

#include "common/collections/EventHelper.h"
#include "engine/fields/Describe.h"
#include "engine/run/PageChange.h"
#include "engine/scene/Component.h"
#include "engine/scene/Looks.h"
#include "lesson/chains/FinishListener.h"

#include <optional>
#include <string>
#include <vector>

namespace ZM::LK::Core {

enum class LoadingScreenType {
  Normal,
  LessonSelectPhase1,
  LessonSelectPhase2,
  LessonSelectPhase3,
  GradeRead,
  LessonReview,
  PracticeAfterLesson
};
ENGINE_DESCRIBE_ENUM(LoadingScreenType, Normal, LessonSelectPhase1, LessonSelectPhase2, LessonSelectPhase3, GradeRead,
                     LessonReview, PracticeAfterLesson)

/// In this order: the cover closes, the scene changes behind it, the cover opens.
enum class LoaderEventType { OnFadeInStart, OnFadeInFinish, OnFadeOutStart, OnFadeOutFinish };

/// The animations of the loading screen for one kind of load.
struct LoaderAnimationGroup {
  LoadingScreenType type = LoadingScreenType::Normal;
  engine::Ref<engine::SceneObject> visual;
  engine::Ref<InteractBehaviourTrigger> inAnimation;
  engine::Ref<InteractBehaviourTrigger> outAnimation;

  void Initialize();
  void ToggleEnable(bool on);
  void PlayInAnimation(engine::Callback<> callback) { Play(inAnimation, std::move(callback)); }
  void PlayOutAnimation(engine::Callback<> callback) { Play(outAnimation, std::move(callback)); }

 private:
  static void Play(const engine::Ref<InteractBehaviourTrigger>& animation, engine::Callback<> callback);
};
ENGINE_DESCRIBE(LoaderAnimationGroup, (), (type, visual, inAnimation, outAnimation))

/// Changes scenes one at a time behind a cover that fades in and out. Touches are off meanwhile.
class Loader : public engine::Component {
 public:
  engine::Ref<engine::Tinted> loadingScreenBackground;
  std::vector<LoaderAnimationGroup> animationGroups;

  /// Returns false and does nothing while another scene is loading.
  static bool LoadScene(const std::string& sceneName, LoadingScreenType type, bool additional = false);
  static void UnloadScene(const std::string& sceneName);
  static const std::string& LastLoadedScene();
  static bool IsLoading();
  static void AddListener(Inkleaf::IEventListener<LoaderEventType>& listener);
  static void RemoveListener(Inkleaf::IEventListener<LoaderEventType>& listener);
  /// Called by an additional scene when the loader may finish.
  static void ReleaseLoader();
  static void ToggleInput(bool enable);

  void Setup(const std::string& scene, LoadingScreenType type, bool additional);

 private:
  engine::Routine Load(std::string scene, LoadingScreenType type, bool additional);
  engine::Routine LoadSingle(std::string scene);
  engine::Routine LoadAdditional(std::string scene);
  engine::Routine FadeBackground(float to);
  void DecideAnimation(LoadingScreenType type);
  void SetBackgroundAlpha(float alpha);

  float alpha = 0;
  std::optional<engine::PageChange> change;
};
ENGINE_DESCRIBE(Loader, (engine::Component), (loadingScreenBackground, animationGroups))

}  // namespace ZM::LK::Core
