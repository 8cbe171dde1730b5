#include "app/start/FrameworkHandler.h"

#include "app/start/ZMStarter.h"
#include "framework/ZMBase.h"
#include "framework/connection/ZMBaseConnectionManager.h"
#include "framework/proxies/ZMGameSettingsProxyManager.h"
#include "sound/SoundPlayer.h"

namespace Inkleaf {
namespace {

using namespace ZM::Base;

void GameSettingsUpdated(ZMGameSettingsProxySetting type, bool enable) {
  if (type == ZMGameSettingsProxySetting::Music) SoundPlayer::ToggleMusicMute(!enable);
  if (type == ZMGameSettingsProxySetting::SFX) SoundPlayer::ToggleSoundsMute(!enable);
}

}  // namespace

void FrameworkHandler::Initialize() {
  ZMBase& root = ZMBase::Instance();
  root.OnUtilitiesAndModulesLaunched.Add(this, &FrameworkHandler::UtilitiesAndModulesLaunched);
  root.LaunchUtilitiesAndModules();
}

void FrameworkHandler::UtilitiesAndModulesLaunched() {
  if (ZMStarter::IsPresent()) ZMStarter::Instance()->Release();

  IZMGameSettingsProxy& settings = ZMGameSettingsProxyManager::Instance();
  settings.OnSettingChanged.Add(GameSettingsUpdated);
  for (const auto type : {ZMGameSettingsProxySetting::SFX, ZMGameSettingsProxySetting::Music}) {
    GameSettingsUpdated(type, settings.GetSettingState(type));
  }

  ZMBaseConnectionManager::Instance().OnConnectionStatusUpdated.Add(this,
                                                                    &FrameworkHandler::HandleOnConnectionStatusUpdated);
  HandleOnConnectionStatusUpdated();
}

void FrameworkHandler::HandleOnConnectionStatusUpdated() {
  ZMBaseConnectionManager& connection = ZMBaseConnectionManager::Instance();
  if (connection.ConnectionState() == ZMBaseConnectionState::Pending) return;
  connection.OnConnectionStatusUpdated.RemoveAllOf(this);
  OnFrameworkReady();
}

}  // namespace Inkleaf
