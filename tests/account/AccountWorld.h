#pragma once

#include "account/family/ZMAccountManager.h"
#include "engine/run/Application.h"
#include "engine/run/Screen.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "support/BackendProcess.h"
#include "support/ShippedAssets.h"

#include <gtest/gtest.h>

#include <vector>

namespace ZM::Account {

/// An application whose account asks a backend of its own, for steps and pages without the whole start.
struct AccountWorld : testing::Test, engine::Owner {
  BackendProcess backend;
  const ShippedAssets assets;
  engine::World world;
  std::vector<int> statuses;  // of the steps that a test has listened to

  AccountWorld() {
    engine::Screen::Set({1280, 720});
    engine::Application::SetBackend(backend.Address());
    Base::ZMBase::Instance().RuntimeCoreData().gameInformationData.regionsEndpoints = {{"China", backend.Address()},
                                                                                       {"Global", backend.Address()}};
  }
  ~AccountWorld() override { engine::Application::SetBackend(""); }

  void SignUp() {
    ZMAccountManager::Instance().RegisterNewAccountWithEmail("lin@family.example", "garden-123", false, {});
    Settle();
  }
  void Settle() {
    world.Run(0.1);
    world.Settle();
    world.Run(0.1);
  }
  /// Collects the step's statuses, and stops it after each, as a flow does.
  void Listen(auto& step) {
    step.OnComplete.Add(this, [this, &step](int status) {
      statuses.push_back(status);
      step.Stop();
    });
  }
};

}  // namespace ZM::Account
