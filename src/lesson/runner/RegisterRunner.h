#pragma once

namespace Inkleaf {

void RegisterRunner();

// Its parts.
void RegisterSceneModules();
void RegisterGameModules();
void RegisterSpeakingModules();
void RegisterVideoModules();
void RegisterCharacterModules();
void RegisterPractice();
void RegisterRewards();
void RegisterIntro();

}  // namespace Inkleaf
