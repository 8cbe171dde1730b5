#include "lesson/runner/practice/TaskPlayer.h"

#include "content/lessons/RemoteContentLoader.h"
#include "engine/assets/Template.h"
#include "lesson/stage/LessonUtils.h"
#include "ui-services/popups/ZMLoadingPopup.h"

namespace Inkleaf {

using ZM::Base::Utilities::ZMLoadingPopup;

void TaskPlayer::ShowLoadingPopup(const char* accessPoint) {
  constexpr double delay = 0.3;
  if (!std::exchange(loadingFor, accessPoint)) ZMLoadingPopup::ShowForContent(accessPoint, delay);
}

void TaskPlayer::CloseLoadingPopup() {
  if (const char* accessPoint = std::exchange(loadingFor, nullptr)) ZMLoadingPopup::ClosePopup(accessPoint);
}

void TaskPlayer::LoadTemplate(const std::string& name, const char* usual) {
  if (name.empty()) return OnTemplateLoaded(&engine::Make(usual));
  RemoteContentLoader::GetTemplate(name, Bind(this, &TaskPlayer::OnTemplateLoaded));
}

void TaskPlayer::Begin(const std::vector<std::string>& modules, LessonModuleInjecter::Options options) {
  auto* injecter = runner->Object().Get<LessonModuleInjecter>();
  if (!injecter || modules.empty()) return InitializeRunner();
  const auto onInjected = [this](int count) {
    if (count > 0) return InitializeRunner();
    if (count < 0) {
      OnCalledOff();
    } else {
      GiveUp("none of its modules can be played");
    }
  };
  injecter->Injecter(modules, Bind(this, onInjected), std::move(options));
}

void TaskPlayer::InitializeRunner() {
  try {
    runner->Initialize(*utils);
  } catch (const std::exception& error) {
    return GiveUp(error.what());
  }
  CloseLoadingPopup();
  StartRunner();
}

}  // namespace Inkleaf
