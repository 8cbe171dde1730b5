/*
 * Puts a button for the blue light setting into the parents' centre and connects it to its page. A
 * tap shows the page and reports the service as opened; the page's OnOverlayHidden reports it as
 * closed.
 */
#include "parents/settings/LKMyCenterSettingService.h"

#include "engine/assets/Template.h"
#include "engine/scene/World.h"
#include "parents/centre/ZMMyCenterData.h"

namespace Inkleaf {

void LKMyCenterSettingService::TryAddServiceToMyCenter() {
  auto& service = engine::World::Get().Part<LKMyCenterSettingService>();
  // The overlay doubles as the mark that the service has been set up.
  if (!service.overlay) service.Initialize();
}

void LKMyCenterSettingService::Initialize() {
  const auto* face = AddButton("LKMyCenterSettingServiceButtonContent", Bind(this, &LKMyCenterSettingService::Open));
  if (face) ZMMyCenterLanguageTextSnippet::AddBelow<ZMMyCenterLanguageTextSnippet>(*face);
  overlay = &engine::Make<LKSettingOverlay>("LKSettingOverlay");
  overlay->Initialize();
  // Connected after the overlay's Initialize, which hides the page and so raises this event.
  // Connected earlier, it would report a close without an open.
  overlay->OnOverlayHidden.Add(this, &LKMyCenterSettingService::HandleOverlayHidden);
}

void LKMyCenterSettingService::Open() {
  overlay->Show();
  isShowing = true;
  ReportOpened();
}

void LKMyCenterSettingService::HandleOverlayHidden() {
  isShowing = false;
  ReportClosed();
}

}  // namespace Inkleaf
