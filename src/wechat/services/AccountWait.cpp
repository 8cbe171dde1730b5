#include "wechat/services/AccountWait.h"

#include "account/family/ZMAccountManager.h"
#include "account/outside/ZMAccountBindingManager.h"
#include "engine/scene/World.h"
#include "ui-services/popups/ZMLoadingPopup.h"

namespace Inkleaf {

using ZM::Account::ZMAccountBindingManager;
using ZM::Account::ZMAccountManager;
using ZM::Base::Utilities::ZMLoadingPopup;

void AccountWait::Begin(Answer answer) {
  End();
  onAnswer = std::move(answer);
  isWaiting = true;
  ZMLoadingPopup::ShowPopup(accessPoint);
  ZMAccountManager::Instance().OnLogOut.Add(this, &AccountWait::End);
}

void AccountWait::ForBinding(Answer answer) {
  Begin(std::move(answer));
  ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  binding.OnAccountBindingRequestComplete.Add(this, &AccountWait::Finish);
  binding.OnAccountBindingCanceled.Add(this, &AccountWait::End);
  binding.OnSocialAppNotInstalled.Add(this, &AccountWait::End);
}

void AccountWait::ForUnbinding(Answer answer) {
  Begin(std::move(answer));
  ZMAccountBindingManager::Instance().OnAccountUnbindingRequestComplete.Add(
      this, [this](bool success) { Finish(success, ""); });
}

void AccountWait::Finish(bool success, const std::string& message) {
  const Answer answer = std::exchange(onAnswer, {});
  End();
  answer(success, message);
}

void AccountWait::End() {
  if (!std::exchange(isWaiting, false) || !engine::World::IsRunning()) return;
  ZMLoadingPopup::ClosePopup(accessPoint);
  ZMAccountManager::Instance().OnLogOut.RemoveAllOf(this);
  ZMAccountBindingManager& binding = ZMAccountBindingManager::Instance();
  binding.OnAccountBindingRequestComplete.RemoveAllOf(this);
  binding.OnAccountBindingCanceled.RemoveAllOf(this);
  binding.OnSocialAppNotInstalled.RemoveAllOf(this);
  binding.OnAccountUnbindingRequestComplete.RemoveAllOf(this);
}

}  // namespace Inkleaf
