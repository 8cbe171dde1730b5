#pragma once

#include "lesson/stage/hints/IdlePointer.h"
#include "sound/SoundInfo.h"

namespace Inkleaf {

/// Asks again when a child keeps still in a practice. Each GeneralInteractActivity makes one; other games take
/// parts/Reminder.
class Reminder : public ZM::LK::Core::IdlePointer {
 public:
  engine::Asset<SoundInfo> sound;  // default: the activity's question button speaks
  engine::Callback<> askWithoutKey;

 protected:
  bool WaitsForChild() const override;
  void Remind() override;
};
ENGINE_DESCRIBE(Reminder, (ZM::LK::Core::IdlePointer), (sound))

}  // namespace Inkleaf
