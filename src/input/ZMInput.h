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
  /// Ends the current touch. A finger that stays down is ignored from then on, even after input is enabled again.
  void DisableInput();

  /// Handles a simulated touch, whether input is enabled or not. The caller keeps the ownership of the touch.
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
  bool telling = false;   // the handlers of OnTouchDown or OnTouching are running
  bool endAsked = false;  // one of these handlers has asked to end the touch
  bool ending = false;    // the handlers of OnTouchUp are running
};
ENGINE_DESCRIBE(ZMInput, (engine::Component), (EnableInput, DisableInput))

}  // namespace ZMCommon

namespace Inkleaf {
using ZMCommon::ZMInput;
}
