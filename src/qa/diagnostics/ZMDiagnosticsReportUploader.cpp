/*
 * Posts one report and lives just as long as its upload. SendUserReport makes the id, builds the
 * sections and starts the Upload routine, which looks at the transfer once a frame. At the end the
 * routine destroys the object and passes the result, with the same id that was sent, to the
 * completion.
 */
#include "qa/diagnostics/ZMDiagnosticsReportUploader.h"

#include "common/text/BackendAnswer.h"
#include "engine/base/Random.h"
#include "engine/run/Application.h"
#include "engine/run/WallClock.h"
#include "engine/scene/World.h"
#include "framework/data/ZMBaseServers.h"
#include "qa/diagnostics/ZMDiagnosticsTexts.h"

#include <fmt/chrono.h>

namespace Inkleaf {
namespace {

struct ReportAnswer {
  int code = kBrokenAnswer;
  std::string id;
};
ENGINE_DESCRIBE(ReportAnswer, (), (code, id))

}  // namespace

void ZMDiagnosticsReportUploader::OnCreated() { engine::World::Get().scenes.Keep(Object()); }

std::string ZMDiagnosticsReportUploader::MakeReportId() {
  // Twelve digits give the local time down to the minute. The random part starts at 100, so it has
  // three digits without padding, and it helps to tell apart reports from the same minute.
  return fmt::format("{:%Y%m%d%H%M}{}", engine::WallClock::Local(), engine::Random::Int(100, 999));
}

void ZMDiagnosticsReportUploader::SendUserReport(const std::string& summary,
                                                 const std::vector<ZMDiagnosticsAttachment>& attachments,
                                                 Completion completion) {
  ZMDiagnosticsLogger::Log("trying to send report: \n" + summary);
  const std::string id = MakeReportId();
  std::vector<engine::WebSection> sections{
      {"id", id},
      {"summary", id + " " + summary},
      {"dimensions", "Platform.Version=" + engine::Application::OperatingSystem() + ", Category=Error"},
      {"fields", "Category=Error"}};
  for (const ZMDiagnosticsAttachment& one : attachments)
    sections.push_back({one.Name, one.Data, one.Name, one.DataType});
  const auto& servers = ZM::Base::ZMBaseServers::Get();
  auto request = engine::WebRequest::PostSections(servers.Address(servers.reports), std::move(sections));
  request.patience = 20;
  Start(Upload(std::move(request), id, std::move(completion)));
}

// The parameters are taken by value because the routine goes on after SendUserReport has returned,
// when references to its locals would be dangling.
engine::Routine ZMDiagnosticsReportUploader::Upload(engine::WebRequest request, std::string reportId,
                                                    Completion completion) {
  const auto transfer = engine::WebTransfer::Lease(engine::WebClient::Get().Send(std::move(request)));
  for (double shown = 0; !transfer->IsDone(); co_await engine::NextFrame()) {
    // grows by itself, so that something moves even without progress from the network
    shown = std::min(shown + 10 * engine::Time::Delta(), 100.0);
    // With 3 seconds gone, the upload at 1 and the download at 0, this shows 30 + 50 = 80%. The
    // sum can exceed 100, hence the limit below.
    const double sent = 50 * (transfer->UploadProgress() + transfer->DownloadProgress());
    progressText->SetText(fmt::format("{:.0f}%", std::min(shown + sent, 100.0)));
  }
  const auto hasArrived = [&](const ReportAnswer& answer) { return answer.id == reportId; };
  // The answer is only read if the transfer reports no error.
  const bool success = transfer->Error().empty() && ReadAnswer<ReportAnswer>(transfer->Text(), hasArrived).code == 0;
  ZMDiagnosticsLogger::Log(fmt::format("Sending error report completed successfully: {}", success ? "True" : "False"));
  // From here on the routine uses its own parameters and none of the object's members.
  Object().Destroy();
  completion(success, reportId);
}

}  // namespace Inkleaf
