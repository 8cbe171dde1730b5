#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/scene/SceneObject.h"

#include <string>
#include <vector>

namespace ZM::Account {

class ZMAccountButton;
class ZMAccountUIErrorPopupComponent;
class ZMAccountUIInputFieldController;

/// The references of one layout of a panel. Where a panel has one template for both orientations, it is the panel's
/// own.
class ZMAccountUIPanelOrientationComponent : public engine::Component {};
ENGINE_DESCRIBE(ZMAccountUIPanelOrientationComponent, (engine::Component), ())

/// A page or popup of the account. Panels present and collect; the flow's steps decide and call the backend.
///
/// The base wires what all have: the close button and the back key (OnBtnCloseClicked), the banner for errors, the
/// input fields, and the texts, which come from the module's language files.
class ZMAccountUIPanel : public engine::Component {
 public:
  enum class PanelState { None, Hidden, TransitioningToHidden, TransitioningToShowing, Showing };

  engine::Ref<engine::SceneObject> _landscapeUIComponet, _portraitUIComponet;  // both, or neither

  engine::Event<> OnPanelShown, OnPanelHidden;
  engine::Event<> OnPanelAndroidBackButtonTapped;
  engine::Event<> OnBtnCloseClicked;  // the close button, and the back key where the panel has one
  engine::Event<ZMAccountUIPanel&> OnPanelDestroyPending;
  bool IsReceivingInputBlocked = false;  // for the steps, which set it while they handle a press

  virtual void Initialize();
  void Open();
  void Close();
  bool IsShowing() const;
  void DestroyUIPanel();

  /// The banner with the message, already translated. It hides itself after 2.3 s and then calls back.
  void ShowErrorPopup(const std::string& message, const std::string& errorCode, engine::Callback<> closed = {});
  /// Marks the field that an answer blames, until it is changed.
  void Blame(const std::string& field);

 protected:
  virtual void HandleOnPanelOpened() {}
  virtual void HandleOnPanelClosed() {}

 private:
  PanelState currentPanelState = PanelState::None;
  bool MultiTouchStateWhenOpened = false;
};
ENGINE_DESCRIBE(ZMAccountUIPanel, (engine::Component), (_landscapeUIComponet, _portraitUIComponet))

}  // namespace ZM::Account
