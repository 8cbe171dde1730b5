#pragma once

#include "account/panels/ZMAccountUIManager.h"
#include "engine/base/Event.h"

#include <optional>

namespace ZM::Account {

/// Owns everything that a step uses while it runs: its panels, its subscriptions and its loading popup. All of them end
/// with the visit, so a step needn't unsubscribe, and late answers are ignored.
class Visit : public engine::Owner {
 public:
  explicit Visit(std::string accessPoint) : accessPoint(std::move(accessPoint)) {}
  ~Visit() override;  // destroys the panels and closes the loading popup

  /// Creates a panel of this class, which isn't open yet. The visit destroys it.
  template <class Panel>
  Panel& Get() {
    Panel& panel = ZMAccountUIManager::Instance().GetPanel<Panel>();
    panels.emplace_back(&panel);
    return panel;
  }
  void ShowLoading(double showUIDelay = 0);
  void CloseLoading();

 private:
  std::string accessPoint;  // of the loading popup: the step's class
  std::vector<engine::Ref<ZMAccountUIPanel>> panels;
  bool isLoading = false;
};

/// A state of an account flow: it opens a panel or does one piece of work, and reports one status when it is done. The
/// flow's table says what comes next, and starts it before the report returns.
///
///     void ZMAccountFlowStepForgotPassword::Begin(Visit& visit) {
///       auto& panel = visit.Get<ZMAccountUIPanelForgotPassword>();
///       panel.OnBtnCloseClicked.Add(&visit, [this] { Report(Status::BtnCloseClicked); });
///       panel.Open();
///     }
class ZMAccountFlowStep : public engine::Owner {
 public:
  engine::Event<int> OnComplete;
  engine::Event<bool> OnScreen;  // the account's pages have appeared or disappeared

  void Start();
  void Stop();
  bool IsStarted() const { return visit.has_value(); }

 protected:
  virtual void Begin(Visit& visit) = 0;
  virtual void End() {}  // called before the visit is destroyed

  template <class Status>
  void Report(Status status) {
    OnComplete(static_cast<int>(status));
  }

 private:
  std::optional<Visit> visit;
};

}  // namespace ZM::Account
