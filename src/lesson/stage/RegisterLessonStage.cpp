#include "lesson/stage/RegisterLessonStage.h"

// Each subfolder registers its own, in a file of this name.
namespace ZM::LK::Core {
void RegisterScene();
void RegisterChains();
void RegisterBehaviours();
void RegisterMovingBehaviours();
void RegisterShowingBehaviours();
void RegisterStageSound();
void RegisterFrames();
void RegisterCovers();
void RegisterStageTweens();
void RegisterLayout();
void RegisterBackground();
void RegisterService();
void RegisterLessonTimeline();
void RegisterLanguage();
void RegisterStageEffects();
void RegisterHosts();
void RegisterSorting();
void RegisterCameraControl();
void RegisterActivityManager();
}  // namespace ZM::LK::Core

void RegisterLessonStage() {
  using namespace ZM::LK::Core;
  RegisterScene();
  RegisterChains();
  RegisterBehaviours();
  RegisterMovingBehaviours();
  RegisterShowingBehaviours();
  RegisterStageSound();
  RegisterFrames();
  RegisterCovers();
  RegisterStageTweens();
  RegisterLayout();
  RegisterBackground();
  RegisterService();
  RegisterLessonTimeline();
  RegisterLanguage();
  RegisterStageEffects();
  RegisterHosts();
  RegisterSorting();
  RegisterCameraControl();
  RegisterActivityManager();
}
