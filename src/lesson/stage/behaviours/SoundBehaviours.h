#pragma once

#include "lesson/stage/chains/FinishListener.h"
#include "sound/SoundInfo.h"

#include <vector>

namespace ZM::LK::Lesson {

/// Says the next of its lines, and then the last one again and again. It takes as long as the line.
class PlayVOBehaviour : public Core::InteractBehaviourTrigger {
 public:
  std::vector<engine::Asset<ZMCommon::SoundInfo>> vos;

  void AddVos(engine::Asset<ZMCommon::SoundInfo> sound) { vos.push_back(std::move(sound)); }
  void DoMyInteractLogic() override;

 private:
  std::size_t currentIndex = 0;
};
ENGINE_DESCRIBE(PlayVOBehaviour, (Core::InteractBehaviourTrigger), (vos))

class StopVOBehaviour : public Core::InteractBehaviourTrigger {
 public:
  std::vector<engine::Asset<ZMCommon::SoundInfo>> vosToStop;
  void DoMyInteractLogic() override;
};
ENGINE_DESCRIBE(StopVOBehaviour, (Core::InteractBehaviourTrigger), (vosToStop))

}  // namespace ZM::LK::Lesson
