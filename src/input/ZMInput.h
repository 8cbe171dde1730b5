#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "input/ZMTouch.h"

#include <span>

namespace ZMCommon {

/// The touches of the whole application, one finger at a time. Fingers that touch the screen while another one does
/// are ignored.
class ZMInput : public engine::Component {
 public:
  using ZMInputHandler = engine::Callback<ZMTouch&>;

  static ZMInput& Instance();

  engine::Event<ZMTouch&> OnTouchDown;
  engine::Event<ZMTouch&> OnTouching;  // each frame from then on, moved or not
  engine::Event<ZMTouch&> OnTouchUp;

  /// Empty, or one touch.
  static std::span<const engine::Ref<ZMTouch>> Touches();
  static int TouchCount() { return static_cast<int>(Touches().size()); }
  static ZMTouch* GetTouch(int fingerId);

  void EnableInput() { enableInput = true; }
  /// Ends the touch that is there. A finger that stays down doesn't count any more, not even once input is enabled.
  void DisableInput();

  /// A touch that somebody plays, whether input is enabled or not. The record stays the caller's.
  void HandleFakeTouch(ZMTouch& fakeTouch);

  void OnCreated() override;
  void OnFrame() override;
  void OnPause(bool paused) override;

 private:
  void Tell(const engine::Event<ZMTouch&>& event, ZMTouch& touch);
  void End();

  ZMTouch own;
  engine::Ref<ZMTouch> tracked;
  bool enableInput = true;
  bool telling = false;   // handlers are hearing that it came down or goes on
  bool endAsked = false;  // by one of them
  bool ending = false;    // its touch-up is being raised
};
ENGINE_DESCRIBE(ZMInput, (engine::Component), (EnableInput, DisableInput))

}  // namespace ZMCommon

namespace Inkleaf {
using ZMCommon::ZMInput;
}
