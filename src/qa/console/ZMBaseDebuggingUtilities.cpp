/*
 * Builds two texts for testers, the stored log and the latest backend data, and passes them to
 * native sharing. The Share functions only join a text builder with Share, so the texts can also
 * be had without sharing.
 */
#include "qa/console/ZMBaseDebuggingUtilities.h"

#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "framework/backend/ZMBaseDataFetcher.h"
#include "framework/backend/ZMBaseDataFetcherUrlManager.h"
#include "framework/data/ZMModulesDataServices.h"
#include "qa/console/ZMZumoDebugConsole.h"
#include "ui-services/native/ZMBaseNativeSharing.h"

#include <boost/algorithm/string/trim.hpp>
#include <fmt/chrono.h>

namespace ZM::Base {
namespace {

void Share(const std::string& text) { NativeSharing::ZMBaseNativeSharing::Instance().Share(text); }

}  // namespace

void ZMBaseDebuggingUtilities::ShareConsoleLogs() { Share(ConsoleLogs()); }
void ZMBaseDebuggingUtilities::ShareCmsBackendData() { Share(CmsBackendData()); }

std::string ZMBaseDebuggingUtilities::ConsoleLogs() {
  std::string text;
  const auto console = ZMCommon::ZMZumoDebugConsole::Instance();
  if (!console) return text;
  // Takes the whole history, including lines that the console's filters hide at the moment.
  for (const auto& entry : console->History().Entries()) {
    // Trimming keeps the spacing even: log "a\n" with trace "b\n" becomes "a\nb" and one empty
    // line.
    text += boost::trim_copy(entry.log) + "\n" + boost::trim_copy(entry.stacktrace) + "\n\n";
  }
  return text;
}

std::string ZMBaseDebuggingUtilities::CmsBackendData() {
  return fmt::format("//{} - {:%Y-%m-%d %H:%M}\n\n//Request Url: {}\n\n//Redirected Url: {}\n\n{}",
                     engine::Application::BundleIdentifier(), engine::WallClock::Local(),
                     ZMBaseDataFetcherUrlManager::GetCachedFirstSucceedRequestUrl(),
                     ZMBaseDataFetcher::Instance().FetchedDataUrl(), ZMModulesDataServices::LatestBackendData());
}

}  // namespace ZM::Base
