#pragma once

#include "account/flows/ZMAccountFlowStep.h"

#include <array>
#include <map>
#include <memory>
#include <span>

namespace ZM::Account {

class ZMAccountFlow;

/// A class of steps. The flow creates one object of it when it is first needed.
struct StepKind {
  std::string_view name;
  std::unique_ptr<ZMAccountFlowStep> (*make)() = nullptr;
  bool operator==(const StepKind& other) const { return name == other.name; }
};
template <class Step>
constexpr StepKind KindOf = {
    engine::ShortName(engine::TypeName<Step>()),
    []() -> std::unique_ptr<ZMAccountFlowStep> { return std::make_unique<Step>(); },
};

/// The step that follows, or one of several.
struct NextStep {
  std::array<StepKind, 4> steps;
  std::size_t (*choose)(const ZMAccountFlow&) = nullptr;  // returns the index of the right step
};
template <class Step>
constexpr NextStep To = {{KindOf<Step>}};

/// The analytics event of a transition, with a panel's name: {LogLoginSignUpQuit, "Mobile"}.
struct FlowReport {
  void (*tell)(const std::string& panelName) = nullptr;
  const char* panelName = "";
};

/// A line of a flow's table: when this step reports this status, that one follows.
struct Transition {
  static constexpr int kAnyStatus = -1;  // matches everything that no line above it names

  StepKind from;
  int status;
  NextStep next;
  FlowReport report;
};
template <class Step>
constexpr Transition When(typename Step::Status status, NextStep next, FlowReport report = {}) {
  return {KindOf<Step>, static_cast<int>(status), next, report};
}
template <class Step>
constexpr Transition Always(NextStep next) {
  return {KindOf<Step>, Transition::kAnyStatus, next, {}};
}

/// The account's pages as a state machine, in which one step runs at a time. Tables list the transitions, and the first
/// matching line counts. If none matches, the flow returns to the landing page, so nobody is ever stuck.
class ZMAccountFlow : public engine::Owner {
 public:
  using Tables = std::vector<std::span<const Transition>>;
  explicit ZMAccountFlow(Tables tables) : tables(std::move(tables)) {}

  /// Called each time that the account has connected.
  virtual void Start() = 0;

  template <class Step>
  void MoveToStep() {
    MoveToStep(KindOf<Step>);
  }
  void MoveToStep(const StepKind& kind);

  std::string_view CurrentStep() const { return current.name; }
  template <class Step>
  bool IsPreviousStep() const {
    return previous == KindOf<Step>;
  }
  const Tables& AllTables() const { return tables; }

  engine::Event<bool> OnScreen;  // the account's pages have appeared or disappeared

 private:
  ZMAccountFlowStep& Get(const StepKind& kind);
  void HandleComplete(const StepKind& kind, int status);

  Tables tables;
  std::map<std::string_view, std::unique_ptr<ZMAccountFlowStep>> steps;
  StepKind current, previous;
};

}  // namespace ZM::Account
