#pragma once

#include "engine/routine/Routine.h"
#include "sound/SoundInfo.h"

#include <string>
#include <string_view>
#include <vector>

namespace Inkleaf {

/// Lets the two hosts of a stage act.
struct IStageHosts {
  virtual ~IStageHosts() = default;
  /// `crossFade` is the part of the new animation's length in which it fades in.
  virtual void PlayZumoAnimation(const std::string& animation, float crossFade) = 0;
  virtual void PlayFennoAnimation(const std::string& animation, float crossFade) = 0;
};

namespace CommonUtils {

using Animations = std::vector<std::string_view>;
inline const Animations zumoTalkAnimation{"Greet", "Talk_Short", "Talk", "Ask", "Point"};
inline const Animations zumoReactionAnimation{""};
inline const Animations fennoTalkAnimation{"Idle"};
inline const Animations fennoReactionAnimation{"Excited", "Thinking", "Confuse", "Node", "Agree", "Congratulate1"};

std::string GetRandomAnimation(const Animations& arr);

/// One host talks and the other reacts: Zumo speaks the sounds whose names end with "Zumoko".
void PlayAnimalAnimation(const engine::Asset<SoundInfo>& soundInfo, IStageHosts& utilsHolder);

/// Plays the sounds one after the other while the hosts act.
engine::Routine corPlayZumoTeach(std::vector<engine::Asset<SoundInfo>> soundList, engine::Ref<IStageHosts> utilsHolder);

}  // namespace CommonUtils

/// Would overrule a device's mute switch. Does nothing, because there is no such switch here.
struct MuteIgnorer {
  static void SetIgnoreMute() {}
};

}  // namespace Inkleaf
