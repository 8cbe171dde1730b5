#pragma once

#include "engine/scene/World.h"
#include "framework/data/ZMBaseRuntimeCoreData.h"
#include "framework/events/ModuleEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/modules/ZMBaseGameProxy.h"

#include <set>

namespace ZM::Base {

/// What the modules of a test did, and which of them take their time.
struct Doings {
  std::vector<std::string> all;
  std::set<std::string> slow, broken;  // keys

  static Doings& Get() { return engine::World::Get().Part<Doings>(); }
};

/// A module that writes down what it is asked.
template <class Base>
struct TestModule : Base {
  void Initialize() override {
    Do("initializes");
    if (!Doings::Get().slow.contains(this->GetModuleKey())) this->ReportInitialized();
  }
  void Launch() override {
    Do("launches");
    this->ReportLaunched();
  }
  void Do(const std::string& what) const {
    Doings::Get().all.push_back(this->GetModuleKey() + " " + what);
    if (Doings::Get().broken.contains(this->GetModuleKey())) throw std::runtime_error("broken");
  }
};

struct TestGame : TestModule<ZMBaseGameProxy> {
  std::string GetModuleKey() const override { return "Game"; }
};
ENGINE_DESCRIBE(TestGame, (ZMBaseGameProxy), ())

/// Has a screen, which it gives away unless it insists. It comes back to it unless it has left.
struct TestAccount : TestModule<IZMBaseModuleProxy> {
  bool onScreen = false, aside = false, insists = false, hasLeft = false;

  std::string GetModuleKey() const override { return "ZMAccount"; }
  bool IsModuleOnScreen() const override { return onScreen; }
  bool IsModuleInTheBackground() const override { return aside; }
  void Show(bool on) {
    onScreen = on;
    ZMBaseEventAggregator::GetEvent<OnModuleOnScreenEvent>().Publish(GetModuleKey(), on);
  }
  bool TryMoveModuleToBackground() override {
    if (insists) return false;
    aside = true;
    Show(false);
    return true;
  }
  bool TryMoveModuleToScreen() override {
    aside = false;
    if (hasLeft) return false;
    Show(true);
    return true;
  }
};
ENGINE_DESCRIBE(TestAccount, (IZMBaseModuleProxy), ())

struct TestAnalytics : TestModule<IZMBaseModuleProxy> {
  std::string GetModuleKey() const override { return "ZMAnalytics"; }
};
ENGINE_DESCRIBE(TestAnalytics, (IZMBaseModuleProxy), ())

struct TestUpdater : TestModule<IZMBaseModuleProxy> {
  std::string GetModuleKey() const override { return "ZMUpdater"; }
};
ENGINE_DESCRIBE(TestUpdater, (IZMBaseModuleProxy), ())

struct EarlierUpdater : TestUpdater {};
ENGINE_DESCRIBE(EarlierUpdater, (IZMBaseModuleProxy), ())

/// "Game", "EarlierUpdater", "Account", "Updater", "Analytics", in this order.
void RegisterTestModules();

/// With the account, the updater and analytics enabled.
ZMBaseRuntimeCoreData TestRuntimeData();

}  // namespace ZM::Base
