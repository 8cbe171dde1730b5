#pragma once

#include "account/widgets/ZMAccountUIErrorPopupComponent.h"
#include "account/widgets/ZMAccountUIInputFieldController.h"
#include "engine/run/BackKey.h"
#include "engine/ui/Button.h"

#include <string>
#include <vector>

namespace ZM::Account {

class ZMAccountButton;

/// The objects of a panel's template that its code uses. Each field is called like its object and finds it by that.
class ZMAccountUIPanelOrientationComponent : public engine::Component {
 public:
  engine::Ref<engine::Button> BtnClose;
  engine::Ref<ZMAccountUIErrorPopupComponent> ErrorPopupComponent;
  engine::Ref<engine::SceneObject> Card;               // rises when one page follows another
  engine::Ref<engine::SceneObject> LayoutContentRoot;  // of a popup, which springs
};
ENGINE_DESCRIBE(ZMAccountUIPanelOrientationComponent, (engine::Component),
                (BtnClose, ErrorPopupComponent, Card, LayoutContentRoot))

/// A page or popup of the account. Panels present and collect; the flow's steps decide and call the backend.
///
/// A panel is two classes, registered in RegisterAccountPanels.cpp, and a template that puts them on a drawn page:
///
///     // assets/templates/Panels/ZMAccountUIPanelForgotPassword.json
///     { "use": "account/ForgotPassword", "ZMAccountUIPanelForgotPassword": {},
///       "ZMAccountUIPanelForgotPasswordOrientationComponent": {} }
///
///     class ZMAccountUIPanelForgotPasswordOrientationComponent : public ZMAccountUIPanelOrientationComponent {
///      public:
///       engine::Ref<engine::Button> BtnConfirm;
///       engine::Ref<ZMAccountUIInputFieldControllerEmail> EmailInputFieldController;
///     };
///
///     void ZMAccountUIPanelForgotPassword::Initialize() {
///       ZMAccountUIPanel::Initialize();
///       const auto& layout = Layout<ZMAccountUIPanelForgotPasswordOrientationComponent>();
///       SetMainButton(*layout.BtnConfirm,
///                     [this, &layout] { OnBtnConfirmClicked(layout.EmailInputFieldController->GetText()); });
///     }
///
/// The base does the rest: it translates the template's texts; OnBtnCloseClicked tells of the close button and of the
/// back key; the main button is pale until IsInputValid; Return goes from field to field and then presses it; the first
/// empty field has the focus.
class ZMAccountUIPanel : public engine::Component {
 public:
  enum class PanelState { None, Hidden, TransitioningToHidden, TransitioningToShowing, Showing };

  // The roots of two layouts, each with an orientation component and a canvas. Ours turn by themselves and need
  // neither.
  engine::Ref<engine::SceneObject> landscapeUIComponet, portraitUIComponet;

  engine::Event<> OnPanelShown, OnPanelHidden;
  engine::Event<> OnPanelAndroidBackButtonTapped;
  engine::Event<> OnBtnCloseClicked;  // the close button, and the back key if the panel handles it
  engine::Event<ZMAccountUIPanel&> OnPanelDestroyPending;
  bool IsReceivingInputBlocked = false;  // for the steps, which set it while they handle a press

  /// Picks the layout for the screen as it is now, and initialises the panel, which stays hidden.
  void LoadPanel();
  virtual void Initialize();
  void Open();
  void Close();
  bool IsShowing() const { return currentPanelState >= PanelState::TransitioningToShowing; }
  void DestroyUIPanel();

  /// The banner with the message, already translated. It hides itself after 2.3 s and then calls back. The focus goes
  /// to what is missing, if nobody types.
  void ShowErrorPopup(const std::string& message, const std::string& errorCode, engine::Callback<> closed = {});
  /// Marks the entry that an answer blames until it is changed, and puts the focus there. "Email" is the
  /// EmailInputFieldController.
  void Blame(const std::string& field);
  /// Fills an entry, called as for Blame, before the panel opens. What is typed there goes into the text, which another
  /// page may begin with.
  void Share(const std::string& field, std::string& text);

  /// Translates all fixed labels on an object and below it. Call it for objects created while a panel is open.
  static void Translate(const engine::SceneObject& object);

 protected:
  virtual void HandleOnPanelOpened() {}
  virtual void HandleOnPanelClosed() {}
  /// Whether the form is complete: by default all its fields.
  virtual bool IsInputValid() const;
  /// With each change of an entry, and when the panel opens.
  virtual void HandleOnInputChanged();
  /// Return was pressed: goes to the next field, and from the last one presses the main button.
  virtual void GoOnFrom(engine::InputField& field);

  template <class T>
  T& Layout() const {
    return dynamic_cast<T&>(*OrientationUiComponent);
  }
  /// The one that goes on.
  template <class F>
  void SetMainButton(engine::Button& button, F pressed) {
    mainButton = &button;
    button.onClick.Add(this, std::move(pressed));
  }
  /// A press of the button raises this event of the panel.
  void RaiseOnClick(engine::Button& button, engine::Event<>& event) {
    button.onClick.Add(this, [&event] { event(); });
  }

  engine::Ref<ZMAccountUIPanelOrientationComponent> OrientationUiComponent;
  engine::Ref<engine::Canvas> panelCanvas;

 private:
  bool IsPopup() const { return OrientationUiComponent && OrientationUiComponent->LayoutContentRoot; }
  void Appear();
  void FocusFirstField();
  void FocusUnfinishedEntry();
  void TellWrongEntry();
  ZMAccountUIInputFieldController* Entry(const std::string& field) const;

  PanelState currentPanelState = PanelState::None;
  bool MultiTouchStateWhenOpened = false;
  engine::Ref<engine::Button> mainButton;
  std::vector<engine::Ref<ZMAccountUIInputFieldController>> entries;
  std::vector<engine::Ref<ZMAccountButton>> accountButtons;
};
ENGINE_DESCRIBE(ZMAccountUIPanel, (engine::Component), (landscapeUIComponet, portraitUIComponet))

}  // namespace ZM::Account
