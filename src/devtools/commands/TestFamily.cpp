#include "devtools/commands/TestFamily.h"

#include "account/desk/OutsideWorld.h"
#include "account/family/ZMAccountManager.h"
#include "common/text/StrictRecord.h"
#include "devtools/commands/Commands.h"
#include "engine/run/Application.h"
#include "engine/run/ScriptCommands.h"
#include "engine/run/WallClock.h"
#include "engine/web/WebClient.h"
#include "engine/window/WindowEvents.h"
#include "ui-services/webview/ZMBaseWebView.h"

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

/// Sends a request to the backend's routes for tests, and returns the answer.
engine::Task<std::string> Control(std::string path, std::string body = {}) {
  const std::string address = engine::Application::Backend() + "/control/" + path;
  const auto answer = engine::WebTransfer::Lease(engine::WebClient::Get().Send(
      body.empty() ? engine::WebRequest::Get(address) : engine::WebRequest::Post(address, body, "application/json")));
  co_await answer->Ended();
  if (!answer->Error().empty()) throw engine::ScriptError("the backend refuses " + path + ": " + answer->Error());
  co_return std::string(answer->Text());
}

engine::Task<Family> MakeFamily(std::string name, int age) {
  const std::string made = co_await Control("family", engine::WriteRecord(Family{.name = name, .age = age}));
  co_return Inkleaf::ReadStrictly<Family>(made).value();
}

Routine SignIn(ScriptLine line) {
  const Family family = co_await MakeFamily(line.Has(1) ? line.Text(1) : "lin", static_cast<int>(line.Number(0, 4)));
  ZMAccountManager& account = ZMAccountManager::Instance();
  std::optional<int> ended;
  account.LoginWithToken(family.token, Base::ZMBaseRegion::Global,
                         Bind(&account, [&](bool, int code) { ended = code; }));
  co_await engine::Until([&] { return ended.has_value(); });
  if (*ended != Success) throw engine::ScriptError(fmt::format("the sign-in ended with code {}", *ended));
}

Routine SignOut(ScriptLine) {
  ZMAccountManager::Instance().LogOut();
  co_return;
}

Routine Suspend(ScriptLine line) {
  (void)co_await Control("suspended", fmt::format(R"({{"name":"{}","is":true}})", line.Has(0) ? line.Text(0) : "lin"));
  ZMAccountManager::Instance().RefreshAccountData();
  co_await engine::NextFrame();
}

Routine Recover(ScriptLine) { (void)co_await Control("recover", "{}"); }

struct Letter {
  std::string code, link;
};
ENGINE_DESCRIBE(Letter, (), (code, link))
struct Letters {
  std::vector<Letter> newestFirst;
};
ENGINE_DESCRIBE(Letters, (), (newestFirst))

/// Returns this field of the newest letter that has it, such as the code.
engine::Task<std::string> Newest(std::string Letter::* what) {
  const std::string list = co_await Control("letters");
  const Letters letters = Inkleaf::ReadStrictly<Letters>(R"({"newestFirst":)" + list + "}").value();
  for (const Letter& letter : letters.newestFirst) {
    if (!(letter.*what).empty()) co_return letter.*what;
  }
  throw engine::ScriptError("the post box has no such letter");
}

Routine TypeCode(ScriptLine) {
  using engine::WindowEvents;
  WindowEvents::Instance().Add({.kind = engine::WindowEvent::Kind::TextTyped, .text = co_await Newest(&Letter::code)});
  co_await engine::NextFrame();
}

Routine OpenLetter(ScriptLine) {
  Base::WebView::ZMBaseWebView::OpenPageInCurrentWebView(co_await Newest(&Letter::link));
  co_await engine::NextFrame();
}

Routine Later(ScriptLine line) {
  const auto seconds = static_cast<std::int64_t>(line.Number(0));
  engine::WallClock::Set(engine::WallClock::Now() + std::chrono::seconds(seconds));
  (void)co_await Control("later", fmt::format(R"({{"seconds":{}}})", seconds));
}

Routine Outside(ScriptLine line) {
  using enum OutsideWorld::Behaviour;
  static const std::map<std::string, OutsideWorld::Behaviour> kBehaviours = {
      {"works", Works}, {"refuses", Refuses}, {"silent", Silent}};
  OutsideWorld& world = OutsideWorld::Instance();
  (line.Text(0) == "carrier" ? world.carrier : world.maker) = kBehaviours.at(line.Text(1));
  co_return;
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
  const Family family = co_await MakeFamily(std::move(name), age);
  ZMAccountManager::Instance().LogIn(family.profile, family.token);
}

}  // namespace ZM::Account

void Inkleaf::AddAccountCommands() {
  using namespace ZM::Account;
  using engine::ScriptCommands;
  ScriptCommands::Add(
      {"sign-in", "[AGE] [FAMILY]",
       "signs in a family with two children, by name or phone number; the first child, aged AGE (4), plays", SignIn});
  ScriptCommands::Add({"sign-out", "", "signs the family out", SignOut});
  ScriptCommands::Add({"suspend", "[FAMILY]", "the backend suspends the signed-in family's account", Suspend});
  ScriptCommands::Add({"recover", "", "ends all faults of the backend", Recover});
  ScriptCommands::Add(
      {"type-code", "", "types the code of the newest text message into the field that was tapped", TypeCode});
  ScriptCommands::Add({"open-letter", "", "opens the link in the newest e-mail", OpenLetter});
  ScriptCommands::Add({"later", "SECONDS", "advances the clock, also the backend's, by SECONDS at once", Later});
  ScriptCommands::Add({"outside", "carrier|maker works|refuses|silent",
                       "changes the behaviour of the phone's carrier or maker", Outside});
  ScriptCommands::Add({"kid", "NUMBER", "switches to the family's first or second child", Kid});
}
