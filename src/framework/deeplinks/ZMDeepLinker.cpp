#include "framework/deeplinks/ZMDeepLinker.h"

#include "common/log/ZMLogger.h"
#include "common/text/TextTools.h"
#include "engine/fields/Classes.h"
#include "engine/fields/Enum.h"
#include "engine/files/Preferences.h"
#include "engine/native/Desktop.h"
#include "engine/native/Links.h"
#include "engine/scene/World.h"
#include "framework/ZMBase.h"
#include "framework/data/ZMBaseServers.h"
#include "framework/deeplinks/ZMDeepLinkerListener.h"
#include "framework/deeplinks/ZMDeepLinkerMessages.h"
#include "framework/events/DataEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "framework/proxies/ZMBaseParentsLockProxyManager.h"
#include "framework/proxies/ZMBasePopupsProxyManager.h"

#include <algorithm>

namespace ZM::Base {
namespace {

void Log(const std::string& message) { ZMLogger::Log("<color=orange>ZMDeepLinker</color>", message); }
std::string StoredAccessPoint() { return engine::Preferences::Text(ZMDeepLinker::AccessPointKey); }

}  // namespace

ZMDeepLinker& ZMDeepLinker::Instance() { return engine::World::Get().Part<ZMDeepLinker>(); }
bool ZMDeepLinker::HasAccessPointData() { return engine::Preferences::Has(AccessPointKey); }

void ZMDeepLinker::Initialize() {
  if (std::exchange(isInitialized, true)) return;
  engine::World::Get()
      .Persistent<ZMDeepLinkerListener>("ZMDeepLinkerListener")
      .OnFindAccessPointParameterData.Add(this, &ZMDeepLinker::OnFindAccessPointParameterData);
  deepLinkers = engine::Classes::MakeAll<IZMDeepLinker>();
  std::string implemented = "Implemented AccessPoints:\n";
  for (const auto& one : deepLinkers) {
    implemented +=
        fmt::format(" Access point: {} |  AccessPointClass: {}\n", one->AccessPoint(), engine::ShortName(one->Label()));
  }
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Subscribe(this, &ZMDeepLinker::HandleAllDataReceived);
  Log("\n" + implemented);
  engine::Links::Get().Listen(Bind(this, &ZMDeepLinker::HandleLink));
}

// Does what the native part of the application does on a phone: inkleaf://Garden?flower=3 opens "Garden".
void ZMDeepLinker::HandleLink(const std::string& link) {
  const std::size_t scheme = link.find("://");
  if (scheme == link.npos) return ZMLogger::LogError("ZMDeepLinker", "A link must look like inkleaf://Place");
  const std::string place = link.substr(scheme + 3);
  engine::Preferences::SetText(AccessPointKey, place.substr(0, place.find_first_of("/?#")));
  engine::Preferences::SetText(AccessPointURLKey, link);
  if (!ZMBase::IsOnScreen()) OnFindAccessPointParameterData();
}

void ZMDeepLinker::TryToRunAccessPoint() {
  areModulesLaunched = true;
  if (HasAccessPointData()) OnFindAccessPointParameterData();
}

void ZMDeepLinker::OnFindAccessPointParameterData() {
  if (!areModulesLaunched) return;
  const std::string name = StoredAccessPoint();
  const auto match = std::ranges::find_if(deepLinkers, [&name](const auto& one) {
    return engine::SameName(one->AccessPoint(), name, engine::Letters::AnyCase);
  });
  if (match != deepLinkers.end()) {
    engine::Callback<>(match->get(), &IZMDeepLinker::OnAccessPointTriggered)();  // an error must not run it again
    Log("Found AccessPoint implementation for parameter " + name);
  } else {
    isWrongAccessPointPending = true;
    TryHandleWrongAccessPoint();
  }
  engine::Preferences::Delete(AccessPointKey);
  engine::Preferences::Delete(AccessPointURLKey);
}

void ZMDeepLinker::HandleAllDataReceived() {
  ZMBaseEventAggregator::GetEvent<OnAllDataReceivedEvent>().Unsubscribe(this, &ZMDeepLinker::HandleAllDataReceived);
  hasBackendData = true;
  TryHandleWrongAccessPoint();
}

void ZMDeepLinker::TryHandleWrongAccessPoint() {
  if (!isWrongAccessPointPending || !hasBackendData) return;
  isWrongAccessPointPending = false;
  Log("No AccessPoint implementation was found for parameter " + StoredAccessPoint());
  ShowNewVersionPopup();
}

void ZMDeepLinker::ShowNewVersionPopup() {
  const auto localized = &ZMDeepLinkerMessages::GetLocalizedMessage;
  ZMBasePopupsProxyManager::Instance().ShowPopup(
      {.message = localized("A new version is available. Do you want to update now?"),
       .rightButton = localized("Yes"),
       .leftButton = localized("No"),
       .isScalable = true,
       .onClosed = Bind(this, [this](bool wantsUpdate) {
         if (!wantsUpdate) return;
         ZMBaseParentsLockProxyManager::Instance().Show(Bind(this, [this](bool passed) {
           if (passed) OpenStore();
         }));
       })});
}

void ZMDeepLinker::OpenStore() {
  std::string address = ZMBase::Instance().RuntimeCoreData().gameInformationData.storeURL;
  if (Inkleaf::Trimmed(address).empty()) {
    const ZMBaseServers& servers = ZMBaseServers::Get();
    address = servers.Address(servers.store);
    Log(" StoreURL set in framework:" + address);
  } else {
    Log(" StoreURL set in CMS: " + address);
  }
  engine::Desktop::OpenAddress(address);
}

}  // namespace ZM::Base
