#pragma once

#include "engine/animation/Animator.h"

#include <memory>

namespace ZM::LK::Core {

/// Moves a character's lips while one of its lines is heard in the lesson, if it is on the screen.
class LipSyncTrigger : public engine::Component {
 public:
  std::string audioStringPattern;  // a regular expression that is found in the names of its lines
  /// Has the states "Speaking" and "Silent" on its upper layer. Default: the one on the same object.
  engine::Ref<engine::Animator> lipSync3D;

  void OnCreated() override;
  void OnFrame() override;

 private:
  struct Pattern;
  void OnSoundPlay(const std::string& name);

  std::shared_ptr<Pattern> pattern;
  std::string line;  // the name of the sound that the character is saying
};
ENGINE_DESCRIBE(LipSyncTrigger, (engine::Component), (audioStringPattern, lipSync3D))

}  // namespace ZM::LK::Core
