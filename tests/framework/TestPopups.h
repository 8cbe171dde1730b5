/*
 * Replaces the application's popups with a record kept in the current world. A test fills
 * `answers` beforehand; each popup shown takes the front one and closes with it a second later,
 * while `all` keeps the requests for later checks. Register TestPopups with the engine before the
 * framework starts looking for a popup proxy.
 */
#pragma once

#include "common/timing/Later.h"
#include "engine/scene/World.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"

#include <gtest/gtest.h>

#include <deque>
#include <set>
#include <vector>

namespace ZM::Base {

/// What a test would see, and how it answers.
struct ShownPopups {
  std::vector<ZMBasePopupRequest> all;
  std::deque<bool> answers;  // given a second after a popup has come; without one it stays open
  std::set<std::string> loading;
  bool isReading = false;  // any popup of the application
  bool initialized = false;

  static ShownPopups& Get() { return engine::World::Get().Part<ShownPopups>(); }
  std::vector<std::string> Watermarks() const {
    std::vector<std::string> texts;
    for (const ZMBasePopupRequest& one : all) texts.push_back(one.watermark);
    return texts;
  }
};

struct TestPopups : IZMBasePopupsProxy {
  void Initialize() override { ShownPopups::Get().initialized = true; }
  std::int64_t ShowPopup(const ZMBasePopupRequest& request) override {
    ShownPopups& shown = ShownPopups::Get();
    shown.all.push_back(request);
    request.onShown();
    if (!shown.answers.empty()) {
      // The request and its answer are captured by value, since both the caller's reference and
      // the queue's front may be gone a second later.
      ZMBaseInvokeHelper::Invoke(Bind(this, [request, answer = shown.answers.front()] { request.onClosed(answer); }),
                                 1);
      shown.answers.pop_front();
    }
    // Ids count from 1, as the request has already been added.
    return static_cast<std::int64_t>(shown.all.size());
  }
  bool IsPopupShown() const override { return ShownPopups::Get().isReading; }
  void ShowLoadingPopup(const std::string& accessPoint) override { ShownPopups::Get().loading.insert(accessPoint); }
  void CloseLoadingPopup(const std::string& accessPoint) override {
    // Closing a loading popup that isn't open, or closing it twice, fails the running test.
    EXPECT_EQ(ShownPopups::Get().loading.erase(accessPoint), 1u) << accessPoint << " has shown none";
  }
};
ENGINE_DESCRIBE(TestPopups, (IZMBasePopupsProxy), ())

}  // namespace ZM::Base
