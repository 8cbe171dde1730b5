#pragma once

#include "account/ZMAccountOpenConfig.h"
#include "account/family/ZMAccountGameDataManager.h"
#include "engine/base/Event.h"

#include <map>

namespace ZM::Account {

/// The account's root: creates its parts, and opens its pages for other modules.
class ZMAccount : public engine::Owner, public ZMAccountGameDataManager {
 public:
  static ZMAccount& Instance();

  engine::Event<> OnAccountModuleInitialized;             // its texts are loaded, and its flow has started
  engine::Event<> OnInitialModuleIsOutOffScreen;          // raised once: from now on no account page opens by itself
  engine::Event<> OnNonSkippableFlowActivateGameRewards;  // the required sign-in has succeeded
  bool IsAccountSuspendedPopupVisible = false;

  void Initialize();
  bool IsOnScreen() const { return isOnScreen; }

  /// Opens the pages. The access point names the caller. Does nothing while the account is offline or a page is open.
  void OpenAccountModule(const std::string& accessPoint, ZMAccountOpenConfig config);
  /// Overrides the configuration that this access point passes. Returns false if it has an override already, or no
  /// name.
  bool AddOpenConfig(const std::string& accessPoint, const ZMAccountOpenConfig& config);
  bool RemoveOpenConfig(const std::string& accessPoint) { return openConfigs.erase(accessPoint) > 0; }

 private:
  void HandleTextsLoaded();
  void HandleOnScreen(bool isOnScreen);
  void ShowSuspendedPopup();

  std::map<std::string, ZMAccountOpenConfig> openConfigs;
  bool isInitialized = false, isOnScreen = false, isInitialModuleOutOffScreen = false;
};

}  // namespace ZM::Account
