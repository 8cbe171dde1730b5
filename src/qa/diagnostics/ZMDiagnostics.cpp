/*
 * Carries a recording mode across a restart. The button's service leads the parent through the
 * warnings, leaves a marker on disk and quits; at the next start Launch finds the marker and has
 * StartDiagnose run once the texts are loaded. From then on the overlay's buttons decide:
 * FinishDiagnose leads to SendReport, which gathers the providers' attachments for the uploader,
 * and DisableDiagnosticMode ends the mode. The upload's result comes back to
 * OnReportUploadComplete, which ends the mode or offers another try.
 */
#include "qa/diagnostics/ZMDiagnostics.h"

#include "engine/assets/Template.h"
#include "engine/files/Files.h"
#include "engine/run/Application.h"
#include "engine/ui/Canvas.h"
#include "engine/window/Clipboard.h"
#include "framework/events/ServiceEvents.h"
#include "framework/events/ZMBaseEventAggregator.h"
#include "parents/centre/ZMMyCenter.h"
#include "qa/diagnostics/DebugLogDiagnosticsProvider.h"
#include "qa/diagnostics/ZMDiagnosticsReportUploader.h"
#include "qa/diagnostics/ZMDiagnosticsTexts.h"
#include "ui-services/native/ZMBaseNativeSettings.h"
#include "ui-services/popups/StorageNotice.h"

namespace Inkleaf {

using engine::Bind;
using Texts = ZMDiagnosticsLocalization;
using ZM::Base::Utilities::ZMBaseNativeSettings;
using namespace ZM::Base::GenericPopup;

namespace {

std::filesystem::path Marker() { return engine::Files::DataFolder() / ZMDiagnostics::DiagnosticsEnabledFileName; }

}  // namespace

// The button in the parents' centre.

ZMDiagnosticService::ZMDiagnosticService() {
  using namespace ZM::Base;
  // Publishes now and again whenever the event fires, so the button doesn't depend on whether the
  // event comes before or after this service is made.
  ZMBaseEventAggregator::GetEvent<OnAllServicesCanEnable>().Subscribe(this, &ZMDiagnosticService::Publish);
  Publish();
}

void ZMDiagnosticService::Publish() {
  AddButton("ZMDiagnosticsServiceContent", Bind(this, &ZMDiagnosticService::AskToEnable));
}

void ZMDiagnosticService::AskToEnable() {
  if (page) return;
  page = &engine::Make<engine::Canvas>("ZMDiagnosticsWarningPage").Object();
  ReportOpened();
  ShowWarning(0);
}

void ZMDiagnosticService::Leave() {
  if (page) page->Destroy();
  ReportClosed();
}

// Each acceptance calls this again with the next number: 0, 1 and 2 show the three warnings, and
// 3, the size of the table, switches the mode on. A refusal at any step goes to Leave before
// anything has been written.
void ZMDiagnosticService::ShowWarning(std::size_t number) {
  static constexpr std::pair<const char*, const char*> kWarnings[] = {
      {Texts::WarningMessage1, Texts::ContinueMessage},
      {Texts::WarningMessage2, Texts::ContinueMessage},
      {Texts::WarningMessage3, Texts::EnableAndRestartMessage}};
  if (number == std::size(kWarnings)) {
    // The marker must be written before the application quits, because the next start looks for
    // it. If writing fails, the application keeps running and a notice is shown instead.
    if (!ZMDiagnostics::WriteDiagnosticsEnabledFile(true)) {
      Leave();
      return StorageNotice::Show();
    }
    engine::Application::Quit();
    return ZMMyCenter::CloseMyCenter();
  }
  const auto& [message, goOn] = kWarnings[number];
  ZMGenericPopupManager::ShowPopup(
      {Texts::Get(message), Texts::Get(goOn), Texts::Get(Texts::CancelMessage), HeaderIcons::Zumo_PointAt},
      Bind(this, [this, number](bool goesOn) { goesOn ? ShowWarning(number + 1) : Leave(); }));
}

// The diagnostics mode.

ZMDiagnostics& ZMDiagnostics::Instance() { return engine::World::Get().Part<ZMDiagnostics>(); }

void ZMDiagnostics::Initialize() {
  auto& service = Instance().service;
  if (!service) service = std::make_unique<ZMDiagnosticService>();
}

bool ZMDiagnostics::IsRestartedInDiagnostics() {
  // Either sign is enough, so DisableDiagnosticMode has to clear both, or the mode would come back
  // at the next start.
  return std::filesystem::exists(Marker()) || ZMBaseNativeSettings::GetBoolValue(DiagnosticsAtStartupKey);
}

bool ZMDiagnostics::WriteDiagnosticsEnabledFile(bool enabled) {
  // The length is given explicitly because a view of the literal alone would end at the zero and
  // be empty. Only the file's existence is tested, not its content.
  return enabled ? engine::Files::Write(Marker(), std::string_view("\0", 1)) : engine::Files::Delete(Marker());
}

void ZMDiagnostics::Launch() {
  auto& languages = ZM::Base::ZMBaseLanguageManager::Instance();
  // With the mode off, the provider list stays empty, and AddDiagnosticsProvider relies on that.
  if (!IsRestartedInDiagnostics()) return languages.LoadModuleLanguage(Texts::Module);
  providers.push_back(std::make_shared<DebugLogDiagnosticsProvider>());
  // The overlay reads its texts when it is created, so recording waits for the language module.
  languages.LoadModuleLanguage(Texts::Module, Bind(this, &ZMDiagnostics::StartDiagnose));
}

void ZMDiagnostics::StartDiagnose() {
  // Sets the flag and tests its old value in one step, so a second call neither starts the
  // providers twice nor makes a second overlay.
  if (std::exchange(isEnabled, true)) return;
  for (const auto& provider : providers) provider->StartDiagnose();
  ZMLogger::Enable<ZMDiagnostics>();
  ZMDiagnosticsLogger::Log("Diagnostics Enabled.");
  overlay = &engine::Make<ZMDiagnosticsOverlay>("ZMDiagnosticsOverlay");
}

void ZMDiagnostics::DisableDiagnosticMode() {
  isEnabled = false;
  ZMLogger::Disable<ZMDiagnostics>();
  // The overlay may be gone already, since SendReport removes it before an upload.
  if (overlay) std::exchange(overlay, nullptr)->Object().Destroy();
  for (const auto& provider : providers) provider->Dispose();
  WriteDiagnosticsEnabledFile(false);
  ZMBaseNativeSettings::SetBoolValue(DiagnosticsAtStartupKey, false);
  ZMGenericPopupManager::ClosePopup(currentPopupId);
}

void ZMDiagnostics::AddDiagnosticsProvider(std::shared_ptr<IProvideDiagnostics> provider) {
  if (providers.empty()) return;
  // Before StartDiagnose has run, a provider is only stored, because StartDiagnose starts the
  // whole list. After that it has to be started here.
  if (isEnabled) provider->StartDiagnose();
  providers.push_back(std::move(provider));
}

void ZMDiagnostics::RemoveDiagnosticsProvider(const IProvideDiagnostics& provider) {
  // Compares addresses, so only the very same object is found.
  const auto found = std::ranges::find(providers, &provider, &std::shared_ptr<IProvideDiagnostics>::get);
  if (found == providers.end()) return;
  // Disposed before it is erased, since the list may hold the last reference to it.
  if (isEnabled) (*found)->Dispose();
  providers.erase(found);
}

// The report.

void ZMDiagnostics::ShowOnTop(ZMGenericPopupConfiguration popup, engine::Callback<bool> onClosed) {
  popup.EnableMaxCameraDepth();
  currentPopupId = ZMGenericPopupManager::ShowPopup(std::move(popup), std::move(onClosed));
}

void ZMDiagnostics::FinishDiagnose() {
  ShowOnTop({Texts::Get(Texts::SubmitWarningMessage), Texts::Get(Texts::SubmitMessage),
             Texts::Get(Texts::CancelMessage), HeaderIcons::Zumo_Jolly},
            Bind(this, &ZMDiagnostics::SendReport));
}

void ZMDiagnostics::SendReport(bool send) {
  if (!send) return;
  std::vector<ZMDiagnosticsAttachment> attachments;
  for (const auto& provider : providers) {
    if (auto attachment = provider->ProvideDiagnostics()) attachments.push_back(std::move(*attachment));
  }
  // A first attempt that finds nothing to send leaves the overlay, and with it the parent's
  // buttons, in place.
  if (attachments.empty()) return;
  if (overlay) std::exchange(overlay, nullptr)->Object().Destroy();
  engine::Make<ZMDiagnosticsReportUploader>("ZMDiagnosticsReportUploader")
      .SendUserReport(DebugLogDiagnosticsProvider::Header(), attachments,
                      Bind(this, &ZMDiagnostics::OnReportUploadComplete));
}

void ZMDiagnostics::OnReportUploadComplete(bool success, const std::string& reportId) {
  if (success) {
    // The popup has a single button, so the answer is ignored. The id is captured as a copy
    // because the popup closes after this call has returned.
    return ShowOnTop({Texts::Get(Texts::SubmitSucceedMessage) + reportId, Texts::Get(Texts::CopyAndCloseMessage),
                      HeaderIcons::Zumo_Jolly},
                     Bind(this, [this, reportId](bool) {
                       engine::Clipboard::SetText(reportId);
                       DisableDiagnosticMode();
                     }));
  }
  // Another try gathers the attachments afresh and gets a new id. The marker stays until the
  // parent cancels or a report succeeds.
  ShowOnTop({Texts::Get(Texts::SubmitFailedMessage), Texts::Get(Texts::RetryMessage), Texts::Get(Texts::CancelMessage),
             HeaderIcons::Fenno_Annoyed},
            Bind(this, [this](bool again) { again ? SendReport(true) : DisableDiagnosticMode(); }));
}

}  // namespace Inkleaf
