/*
 * Runs one step at a time: a step's report is looked up in the tables, and the matching line gives
 * the next step. Steps are created on first use and kept, so their events are subscribed to once.
 */
#include "account/flows/ZMAccountFlow.h"

#include "account/ZMAccountLogger.h"
#include "account/steps/ZMAccountFlowStepLandingPage.h"

namespace ZM::Account {
namespace {

constexpr const char* kTag = "ZMAccountFlow";

}  // namespace

ZMAccountFlowStep& ZMAccountFlow::Get(const StepKind& kind) {
  auto& step = steps[kind.name];
  if (!step) {
    step = kind.make();
    step->OnScreen.Add(this, [this](bool isOnScreen) { OnScreen(isOnScreen); });
    step->OnComplete.Add(this, [this, kind](int status) { HandleComplete(kind, status); });
  }
  return *step;
}

void ZMAccountFlow::MoveToStep(const StepKind& kind) {
  ZMAccountLogger::Log(kTag, fmt::format("{} follows {}", kind.name, current.make ? current.name : "nothing"));
  if (current.make) Get(current).Stop();
  // `current` must change before Start, or HandleComplete would drop a report sent during Start as
  // coming from another step.
  previous = std::exchange(current, kind);
  Get(kind).Start();  // the step may report immediately, and then another one is already running
}

void ZMAccountFlow::HandleComplete(const StepKind& kind, int status) {
  if (kind != current) return;
  for (const auto& table : tables) {
    for (const Transition& line : table) {
      if (line.from != kind || (line.status != status && line.status != Transition::kAnyStatus)) continue;
      // The choice is made before the move, so IsPreviousStep still means the step before the one
      // that reports.
      const StepKind next = line.next.steps.at(line.next.choose ? line.next.choose(*this) : 0);
      if (line.report.tell) line.report.tell(line.report.panelName);
      return MoveToStep(next);
    }
  }
  ZMAccountLogger::LogError(kTag, fmt::format("nothing follows {} with status {}", kind.name, status));
  MoveToStep<ZMAccountFlowStepLandingPage>();
}

}  // namespace ZM::Account
