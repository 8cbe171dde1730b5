#pragma once

#include "common/effects/EffectPlayer.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Text.h"
#include "lesson/runner/modules/SpeakingModules.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "speech/service/EvaluationResult.h"

namespace Inkleaf {

/// A rocket with its character.
class Firework : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> fireworkBody, FireEffect;
  engine::Ref<engine::Text> text;
  engine::Ref<EffectPlayer> ExplosionEffect;
  SoundAsset launchSound, explosionSound;  // it rises for as long as the first one lasts
  float flightHeight = 5;
  std::optional<engine::Color> glow;  // with it, the character stays in the sky

  void SetData(std::string character) { text->SetText(std::move(character)); }
  void SetOnFire() { ShowFire(true); }
  void Launch() { Start(CorLaunch()); }

  void OnCreated() override { ShowFire(false); }

 private:
  void ShowFire(bool on);
  engine::Routine CorLaunch();
};
ENGINE_DESCRIBE(Firework, (engine::Component),
                (fireworkBody, FireEffect, text, ExplosionEffect, launchSound, explosionSound, flightHeight, glow))

/// A rocket for each character of a line. Any attempt to say a character lights its fuse. Then all rockets fly. There
/// are no stars.
class FireworkActivity : public PracticeActivity {
 public:
  std::vector<engine::Ref<Firework>> templateList;  // used alternately
  std::vector<PoemLessonModule::PoemData> poemDataList;
  engine::Ref<engine::SceneObject> leftPos, rightPos;
  engine::Ref<engine::SceneObject> ear;  // visible while the child may speak
  std::vector<engine::Ref<engine::Animator>> watchers;
  SoundAsset startSound, endSound;
  float launchInteralTime = 0.3f;
  bool fliesUnheard = false;  // the rockets also fly without a permission for the microphone; else the step is skipped

  void Initialize() override;
  void CheckRewardAndFinish() override;
  void OnDisabled() override;

 private:
  void StartPractice() override;
  engine::Routine Play();
  void CreateFireworks(const std::string& line);
  engine::Routine Listen(std::string line);
  void CheckForSetOnFire(const ZM::RuvoVoice::EvaluationResult& result);
  void StopListening();

  std::vector<engine::Ref<Firework>> fireworkList;
  std::vector<bool> correctArr;
  std::size_t templateIndex = 0;
  bool isRecording = false;
  engine::RoutineHandle playing;
};
ENGINE_DESCRIBE(FireworkActivity, (PracticeActivity),
                (templateList, poemDataList, leftPos, rightPos, ear, watchers, startSound, endSound, launchInteralTime,
                 fliesUnheard))

}  // namespace Inkleaf
