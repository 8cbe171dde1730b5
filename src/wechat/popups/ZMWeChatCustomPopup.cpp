/*
 * Shows a short message from a template with one or two buttons and reports how it was closed. A
 * reference in the World marks the open popup: Setup fills it, further calls only add their
 * callback to that popup, and CloseWith clears it. The buttons, the back key and Close all end in
 * CloseWith, which starts the closing animation and then raises OnPopupClose.
 */
#include "wechat/popups/ZMWeChatCustomPopup.h"

#include "engine/assets/Template.h"
#include "engine/run/BackKey.h"
#include "engine/scene/World.h"
#include "wechat/popups/ZMWeChatPopupAnimator.h"

namespace ZM::WeChat {
namespace {

/// The popup that is currently shown.
struct Showing {
  engine::Ref<ZMWeChatCustomPopup> instance;
};
engine::Ref<ZMWeChatCustomPopup>& Instance() { return engine::World::Get().Part<Showing>().instance; }

}  // namespace

void ZMWeChatCustomPopup::ShowOneButton(const std::string& message, const std::string& okText,
                                        engine::Callback<> callback) {
  auto& popup = Setup("ZMWeChatCustomOneButtonPopup", {message, okText, ""});
  popup.OnPopupClose.Add(&popup, [callback](bool) { callback(); });
}

void ZMWeChatCustomPopup::ShowTwoButton(const ZMWeChatCustomPopupData& texts, engine::Callback<bool> callback) {
  Setup("ZMWeChatCustomTwoButtonPopup", texts).OnPopupClose.Add(std::move(callback));
}

void ZMWeChatCustomPopup::Close() {
  if (Instance()) Instance()->CloseWith(false);
}

ZMWeChatCustomPopup& ZMWeChatCustomPopup::Setup(const char* path, const ZMWeChatCustomPopupData& texts) {
  // The path and the texts of this call are dropped while a popup is open; the caller then adds
  // its callback to the open one.
  if (Instance()) return *Instance();
  auto& popup = engine::Make<ZMWeChatCustomPopup>(path);
  Instance() = &popup;
  engine::World::Get().scenes.Keep(popup.Object());
  ZMWeChatPopupAnimator::SwitchColorsOff(popup.Object());
  popup.txt_Message->SetText(texts.message);
  popup.txt_OK->SetText(texts.ok);
  if (popup.txt_Cancel && !texts.cancel.empty()) popup.txt_Cancel->SetText(texts.cancel);
  popup.AnimateIn();
  return popup;
}

void ZMWeChatCustomPopup::AnimateIn() {
  ToggleButtons(false);
  btn_OK->onClick.Add(this,
                      // the answer is always false in a popup with one button
                      [this] { CloseWith(static_cast<bool>(btn_Cancel)); });
  if (btn_Cancel) btn_Cancel->onClick.Add(this, [this] { CloseWith(false); });
  Object().Need<engine::BackKey>().onPressed.Add(this, [] { Close(); });
  Object().SetActive(true);
  ZMWeChatPopupAnimator::AnimateInPopup(*img_Blocker, *tr_Panel, Bind(this, [this] {
    // The popup may have been closed during the animation, for example with the back key, and its
    // buttons must then stay off.
    if (Instance().Get() == this) ToggleButtons(true);
  }));
}

void ZMWeChatCustomPopup::CloseWith(bool isOKButtonTapped) {
  if (Instance().Get() != this) return;
  // Cleared before OnPopupClose, so a callback can open the next popup, and a second close of this
  // one returns at the check above.
  Instance() = nullptr;
  ToggleButtons(false);
  ZMWeChatPopupAnimator::AnimateOutPopup(*img_Blocker, *tr_Panel, Bind(this, [this] { Object().Destroy(); }));
  OnPopupClose(isOKButtonTapped);
}

void ZMWeChatCustomPopup::ToggleButtons(bool on) {
  btn_OK->interactable = on;
  if (btn_Cancel) btn_Cancel->interactable = on;
}

}  // namespace ZM::WeChat
