#include "devtools/commands/TestFamily.h"

#include "account/family/ZMAccountManager.h"
#include "common/text/StrictRecord.h"
#include "devtools/commands/Commands.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptCommands.h"
#include "engine/web/WebClient.h"

#include <fmt/format.h>

using engine::Routine;
using engine::ScriptLine;

namespace ZM::Account {
namespace {

struct Family {
  std::string name;
  int age = 0;
  UserProfileDataBackend profile;
  std::string token;
};
ENGINE_DESCRIBE(Family, (), (name, age, profile, token))

Routine SignIn(ScriptLine line) {
  co_await SignInTestFamily(line.Has(1) ? line.Text(1) : "lin", static_cast<int>(line.Number(0, 4)));
}

Routine SignOut(ScriptLine) {
  ZMAccountManager::Instance().LogOut();
  co_return;
}

Routine Recover(ScriptLine) {
  auto request = engine::WebRequest::PostForm(engine::Application::Backend() + "/control/recover");
  const auto answer = engine::WebTransfer::Lease(engine::WebClient::Get().Send(std::move(request)));
  co_await answer->Ended();
  if (!answer->Error().empty()) throw engine::ScriptError("the backend keeps its faults: " + answer->Error());
}

Routine Kid(ScriptLine line) {
  const std::vector<KidProfileData>& kids = ZMAccountManager::Instance().Profile().kidProfileDatas;
  const double number = line.Number(0);
  if (number < 1 || number > static_cast<double>(kids.size())) {
    throw engine::ScriptError(fmt::format("{} children are signed in", kids.size()));
  }
  ZMAccountManager::Instance().SetActiveKid(kids[static_cast<std::size_t>(number) - 1].id);
  co_return;
}

}  // namespace

engine::Task<> SignInTestFamily(std::string name, int age) {
  const auto answer = engine::WebTransfer::Lease(engine::WebClient::Get().Send(
      engine::WebRequest::Post(engine::Application::Backend() + "/control/family",
                               engine::WriteRecord(Family{.name = name, .age = age}), "application/json")));
  co_await answer->Ended();
  if (!answer->Error().empty()) throw engine::ScriptError("the backend makes up no family: " + answer->Error());
  const Family family = Inkleaf::ReadStrictly<Family>(answer->Text()).value();
  ZMAccountManager::Instance().LogIn(family.profile, family.token);
}

}  // namespace ZM::Account

void Inkleaf::AddAccountCommands() {
  using namespace ZM::Account;
  using engine::ScriptCommands;
  ScriptCommands::Add(
      {"sign-in", "[AGE] [FAMILY]", "a family of two signs in; the first child, of that age (4), plays", SignIn});
  ScriptCommands::Add({"sign-out", "", "the family signs out", SignOut});
  ScriptCommands::Add({"recover", "", "from now on nothing goes wrong with the backend", Recover});
  ScriptCommands::Add({"kid", "NUMBER", "the family's first or second child goes on", Kid});
}
