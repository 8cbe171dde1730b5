/*
 * Checks the transition tables of the Chinese and the global account flow as graphs, without
 * running their steps, and then the moving between steps with a tiny flow. For the graphs, the
 * status names of each step are read from its enum at compile time, Find looks up which line
 * answers a status, and Walk follows the lines from the starting steps. The tiny flow's steps
 * write down when they begin and end, so that the order can be compared.
 */
#include "account/flows/ZMAccountFlowChina.h"
#include "account/flows/ZMAccountFlowGlobal.h"
#include "account/steps/AccountBindingSteps.h"
#include "account/steps/ZMAccountFlowStepAccountUnbindingRequest.h"
#include "account/steps/ZMAccountFlowStepDeleteAccount.h"
#include "account/steps/ZMAccountFlowStepDeleteAccountMobileNumber.h"
#include "account/steps/ZMAccountFlowStepEditAccount.h"
#include "account/steps/ZMAccountFlowStepForgotPassword.h"
#include "account/steps/ZMAccountFlowStepGetOneClickLoginPhoneInfo.h"
#include "account/steps/ZMAccountFlowStepLoginWithEmail.h"
#include "account/steps/ZMAccountFlowStepMobileAuthentication.h"
#include "account/steps/ZMAccountFlowStepMobileSignInOversea.h"
#include "account/steps/ZMAccountFlowStepNonSkippable.h"
#include "account/steps/ZMAccountFlowStepOneClickLogin.h"
#include "account/steps/ZMAccountFlowStepProfile.h"
#include "account/steps/ZMAccountFlowStepSignUpWithEmail.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountBinding.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountLogin.h"
#include "account/steps/ZMAccountFlowStepThirdPartyAccountUnbinding.h"
#include "account/steps/ZMAccountFlowStepThirdPartyLoginBind.h"
#include "account/steps/ZMAccountFlowStepUpdateEmail.h"
#include "account/steps/ZMAccountFlowStepWelcome.h"
#include "engine/scene/World.h"
#include "support/ShippedAssets.h"

#include <gmock/gmock.h>

#include <set>

using testing::ElementsAre;
using testing::IsEmpty;

namespace ZM::Account {
namespace {

/// "ZMAccountFlowStepProfile::Status::Finished"; a number in brackets for a value that has no name.
template <auto Value>
constexpr std::string_view NameOf() {
  // GCC and Clang write the template argument into this text as "Value = ...", and 8 is the length
  // of "Value = ". The search depends on the parameter's name, so renaming `Value` means changing
  // the string as well. The view stays valid because the text has static storage.
  std::string_view text = __PRETTY_FUNCTION__;
  text.remove_prefix(text.find("Value = ") + 8);
  return text.substr(0, text.rfind(']'));
}

using Statuses = std::map<int, std::string>;
// Tries each number as a Status and keeps those that have an enumerator. The others are printed as
// a cast, beginning with a bracket, and are dropped. A step gets its entry in the map with its
// first named status.
template <class Step, int... Values>
void AddStatuses(std::map<std::string_view, Statuses>& to, std::integer_sequence<int, Values...>) {
  using Status = typename Step::Status;
  const auto add = [&](int value, std::string_view name) {
    if (!name.starts_with('(')) to[KindOf<Step>.name].emplace(value, engine::ShortName(name));
  };
  (add(Values, NameOf<static_cast<Status>(Values)>()), ...);
}
template <class... Steps>
std::map<std::string_view, Statuses> StatusesOf() {
  // The numbers 0 to 7 are tried for every step, so a status with a value of 8 or more would not
  // be seen by the walk.
  std::map<std::string_view, Statuses> all;
  (AddStatuses<Steps>(all, std::make_integer_sequence<int, 8>()), ...);
  return all;
}

// Every step that a walk can reach has to be listed here. Walk looks steps up with at(), which
// throws for one that is missing, so a new step in a table must be added to this list too.
std::map<std::string_view, Statuses> AllStatuses() {
  return StatusesOf<
      ZMAccountFlowStepLandingPage, ZMAccountFlowStepNonSkippable, ZMAccountFlowStepWelcome, ZMAccountFlowStepProfile,
      ZMAccountFlowStepSignUpWithEmail, ZMAccountFlowStepLoginWithEmail, ZMAccountFlowStepForgotPassword,
      ZMAccountFlowStepAccountSettings, ZMAccountFlowStepEditAccount, ZMAccountFlowStepUpdateEmail,
      ZMAccountFlowStepDeleteAccount, ZMAccountFlowStepDeleteAccountMobileNumber,
      ZMAccountFlowStepAccountUnbindingRequest, ZMAccountFlowStepThirdPartyAccountBinding,
      ZMAccountFlowStepThirdPartyAccountUnbinding, ZMAccountFlowStepThirdPartyAccountLogin,
      ZMAccountFlowStepThirdPartyLoginBind, ZMAccountFlowStepOneClickLogin, ZMAccountFlowStepGetOneClickLoginPhoneInfo,
      ZMAccountFlowStepMobileAuthentication, ZMAccountFlowStepMobileSignInOversea,
      ZMAccountFlowStepAccountBindingPage_SignUp, ZMAccountFlowStepAccountBindingPage_LoggedIn,
      ZMAccountFlowStepAccountBindingRequest_SignUp, ZMAccountFlowStepAccountBindingRequest_LoggedIn,
      ZMAccountFlowStepAccountBindingRequest_AccountSettings, ZMAccountFlowStepAccountBindingQRCodePage_SignUp,
      ZMAccountFlowStepAccountBindingQRCodePage_LoggedIn, ZMAccountFlowStepAccountBindingQRCodePage_AccountSettings,
      ZMAccountFlowStepAccountBindingSucceed_SignUp, ZMAccountFlowStepAccountBindingSucceed_LoggedIn,
      ZMAccountFlowStepAccountBindingSucceed_AccountSettings>();
}

// The first matching line wins, in the order of the tables and then of their lines, so a line for
// any status hides those for the same step below it. Null means that no line answers the status.
const Transition* Find(const ZMAccountFlow& flow, std::string_view step, int status) {
  for (const auto& table : flow.AllTables()) {
    for (const Transition& line : table) {
      if (line.from.name == step && (line.status == status || line.status == Transition::kAnyStatus)) return &line;
    }
  }
  return nullptr;
}

/// Walks a flow from its landing page: which statuses lead nowhere, and from which steps no way leads back?
struct Walk {
  // Both keep strings of their own, so a Walk may outlive the flow it was made from, as it does in
  // the test below, where the flow is a temporary. An entry in `loose` reads "Step.Status".
  std::set<std::string> loose, lost;

  explicit Walk(const ZMAccountFlow& flow) {
    const auto statuses = AllStatuses();
    std::map<std::string_view, std::set<std::string_view>> ways;
    std::vector<std::string_view> open = {KindOf<ZMAccountFlowStepLandingPage>.name,
                                          KindOf<ZMAccountFlowStepNonSkippable>.name};
    while (!open.empty()) {
      const std::string_view step = open.back();
      open.pop_back();
      // Flows run in circles, so a step that already has an entry is skipped; without this the
      // walk would never end.
      if (ways.contains(step)) continue;
      auto& next = ways[step];
      for (const auto& [status, name] : statuses.at(step)) {
        const Transition* line = Find(flow, step, status);
        if (!line) loose.insert(std::string(step) + "." + name);
        // A status without a line adds no ways but doesn't stop the walk. Entries without a `make`
        // are no steps to go to and are passed over.
        for (const StepKind& kind : line ? line->next.steps : decltype(NextStep::steps)()) {
          if (kind.make) next.insert(kind.name);
        }
      }
      open.insert(open.end(), next.begin(), next.end());
    }
    std::set<std::string_view> home = {KindOf<ZMAccountFlowStepLandingPage>.name};
    // Works backwards from the landing page and repeats until a pass adds nothing. If A leads to B
    // and B leads home, with A visited first, the first pass adds B, the second A, and the third
    // ends the loop.
    for (std::size_t before = 0; before != home.size();) {
      before = home.size();
      for (const auto& [step, next] : ways) {
        // One way home is enough, so a step is lost only if none of its ways gets there.
        if (std::ranges::any_of(next, [&](auto one) { return home.contains(one); })) home.insert(step);
      }
    }
    for (const auto& [step, next] : ways) {
      if (!home.contains(step)) lost.emplace(step);
    }
  }
};

TEST(FlowTables, EveryReportIsFollowedByAStepAndEveryStepLeadsHome) {
  const engine::World world;
  const Walk china{ZMAccountFlowChina()}, global{ZMAccountFlowGlobal()};
  // The first is never reported, nor is the second where accounts are e-mail addresses.
  EXPECT_THAT(china.loose, ElementsAre("ZMAccountFlowStepLandingPage.Finished"));
  // The sets are sorted, so the names have to stand in alphabetical order. The match is exact: a
  // newly loose status fails the test, and so does one listed here that has gained a line.
  EXPECT_THAT(global.loose,
              ElementsAre("ZMAccountFlowStepLandingPage.Finished", "ZMAccountFlowStepWelcome.BtnLogInSignUpClicked"));
  EXPECT_THAT(china.lost, IsEmpty());
  EXPECT_THAT(global.lost, IsEmpty());
}

/// Tells what it does, and may report at once.
struct Told : ZMAccountFlowStep {
  enum class Status { Done };
  // One list for all steps, whatever their type, so that their entries interleave in the order of
  // events. It outlives the flow, so a test has to empty it.
  static std::vector<std::string>& Said() {
    static std::vector<std::string> said;
    return said;
  }
  void Begin(Visit&) override { Said().push_back(std::string(engine::ShortName(Label())) + " begins"); }
  void End() override { Said().push_back("ends"); }
};
struct First : Told {};
struct Hasty : Told {
  // The base is called first, so that "Hasty begins" is written before anything that the report
  // sets off. The report comes while Begin is still running.
  void Begin(Visit& visit) override {
    Told::Begin(visit);
    Report(Status::Done);
  }
};
struct Last : Told {};
// Lines are found by the type of the step, which is why First and Last exist as types of their own
// though they add nothing to Told.
constexpr Transition kTable[] = {When<First>(First::Status::Done, To<Hasty>),
                                 When<Hasty>(Hasty::Status::Done, To<Last>)};
struct SmallFlow : ZMAccountFlow {
  SmallFlow() : ZMAccountFlow({kTable}) {}
  void Start() override { MoveToStep<First>(); }
};

TEST(FlowTables, AStepMayReportWhileItBegins) {
  const engine::World world;
  SmallFlow flow;
  flow.Start();
  // This one call goes two steps: it ends First and begins Hasty, whose report leads on to Last.
  flow.MoveToStep<Hasty>();
  EXPECT_EQ(flow.CurrentStep(), "Last");
  EXPECT_TRUE(flow.IsPreviousStep<Hasty>());
  // Hasty has to end before Last begins, although it reported from within its own Begin. Last has
  // no "ends", since the flow is still standing on it. The exchange leaves the shared list empty
  // for the next run.
  EXPECT_THAT(std::exchange(Told::Said(), {}),
              ElementsAre("First begins", "ends", "Hasty begins", "ends", "Last begins"));
}

}  // namespace
}  // namespace ZM::Account
