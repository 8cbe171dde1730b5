#include "account/panels/ZMAccountUIManager.h"
#include "devtools/commands/Commands.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "framework/language/ZMBaseLanguageManager.h"

namespace Inkleaf {
namespace {

using ZM::Account::ZMAccountUIManager;
using ZM::Base::ZMBaseLanguageManager;

struct OpenedPage {
  engine::Ref<ZM::Account::ZMAccountUIPanel> panel;
};

engine::Routine OpenAccountPage(engine::ScriptLine line) {
  constexpr const char* kModule = "ZMAccount";
  ZMBaseLanguageManager& languages = ZMBaseLanguageManager::Instance();
  if (!languages.IsModuleLanguageLoaded(kModule)) languages.LoadModuleLanguage(kModule);
  co_await engine::Until([&languages] { return languages.IsModuleLanguageLoaded(kModule); });
  ZMAccountUIManager::Instance().ToggleCamera(true);
  engine::Ref<ZM::Account::ZMAccountUIPanel>& panel = engine::World::Get().Part<OpenedPage>().panel;
  if (panel) panel->DestroyUIPanel();
  panel = &ZMAccountUIManager::Instance().GetPanel(line.Text(0));
  panel->Open();
  co_await engine::NextFrame();
}

}  // namespace

void AddAccountPageCommand() {
  engine::ScriptCommands::Add({"account-page", "CLASS", "opens this page of the account", OpenAccountPage});
}

}  // namespace Inkleaf
