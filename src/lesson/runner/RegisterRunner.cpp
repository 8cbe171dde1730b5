#include "lesson/runner/RegisterRunner.h"

void Inkleaf::RegisterRunner() {
  RegisterSceneModules();
  RegisterGameModules();
  RegisterSpeakingModules();
  RegisterVideoModules();
  RegisterCharacterModules();
  RegisterPractice();
  RegisterRewards();
  RegisterIntro();
}
