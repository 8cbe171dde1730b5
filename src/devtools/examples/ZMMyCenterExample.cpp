/*
 * Runs the parents' centre with example services, settings and an offer. OnStarted connects the
 * native helpers and launches the modules; when these are ready, HandleLaunched adds the settings
 * and shows the centre. The services are kept in two lists, from which the last one is removed
 * first. Taps, outcomes of the helpers and the offer all appear on the same overlay card.
 */
#include "devtools/examples/ZMMyCenterExample.h"

#include "engine/files/Files.h"
#include "engine/stage/Photographer.h"
#include "engine/ui/Button.h"
#include "framework/ZMBase.h"
#include "parents/centre/ZMMyCenter.h"
#include "parents/settings/ZMGameSettings.h"

#include <fmt/format.h>

namespace Inkleaf {

// One example service, which adds its button when it is made. The name and the order are set
// before the constructor's body runs, so ServiceName and ServiceOrder can already answer while the
// button is being added.
struct ZMMyCenterExample::Placeholder : engine::Owner, ZM::Base::IServiceImplementer {
  Placeholder(std::string named, int order, bool isBig, const engine::Callback<>& onTap) : name(named), order(order) {
    const auto* button = isBig ? AddTile("examples/PrimaryService") : AddButton("examples/SecondaryService", onTap);
    if (!button) return;
    button->NeedBelow<engine::Text>().SetText(name);
    // AddButton was given the callback, but AddTile takes none, so a big tile's own button gets it
    // here.
    if (isBig) button->Need<engine::Button>().onClick.Add(onTap);
  }
  void Leave() const { RemoveButton(); }

  std::string ServiceName() const override { return name; }
  int ServiceOrder() const override { return order; }

  const std::string name;
  const int order;
};

void ExampleServiceOverlay::Open(const std::string& text) {
  Object().SetActive(true);
  serviceNameText->SetText(text);
}

void ExampleServiceOverlay::Close() {
  Object().SetActive(false);
  // Called after hiding, so that a listener that opens the card again isn't undone.
  OnClosed();
}

// Borrows the card of the scene's ZMMyCenterExample. Without such an example there is no card, and
// the popup reports that it didn't open.
bool ExampleMarketingPopup::TryOpenPopup() {
  const auto* example = engine::World::Get().Find<ZMMyCenterExample>();
  if (!example) return false;
  card = example->serviceOverlay;
  // Removes the connection of an earlier offer; otherwise, closing the card would call
  // OnPopupHidden once for each time it was opened.
  card->OnClosed.RemoveAllOf(this);
  card->OnClosed.Add(this, [this] { OnPopupHidden(); });
  card->Open("An offer");
  return true;
}

void ZMMyCenterExample::OnStarted() {
  photoSaver = std::make_shared<ZMMyCenterUtils_PhotoSaver>();
  photoSaver->OnSavedPhotoSucceed.Add(this, [this] { Tell("Saved"); });
  photoSaver->OnSavedPhotoFailed.Add(this, [this] { Tell("Not saved"); });
  photoSaver->OnDenied.Add(this, [this] { Tell("Not allowed"); });
  appLauncher = std::make_shared<ZMMyCenterUtils_AppLauncher>();
  appLauncher->OnLaunchAppSuccess.Add(this, [this] { Tell("Launched"); });

  // Connected before the launch, so that the event isn't missed if it comes during the call.
  ZM::Base::ZMBase::Instance().OnUtilitiesAndModulesLaunched.Add(this, &ZMMyCenterExample::HandleLaunched);
  ZM::Base::ZMBase::Instance().LaunchUtilitiesAndModules();
}

void ZMMyCenterExample::HandleLaunched() {
  // Disconnects at once, so that a later launch doesn't add the same settings again.
  ZM::Base::ZMBase::Instance().OnUtilitiesAndModulesLaunched.RemoveAllOf(this);
  ZMGameSettings& settings = ZMGameSettings::Instance();
  settings.AddCustomSettingButton("ResetProgress", "Reset Progress", "");
  settings.AddCustomToggleableSettingButton("Vegetarian", "Vegetarian", false, "words/apple");
  settings.AddCustomMultiOptionSettingToggle({.Id = "Eye Protection",
                                              .Title = "Eye Protection",
                                              .IconPathInResources = "ui/eye",
                                              .Settings = {"45分钟", "15分钟", "无"},
                                              .DefaultSelectedSettingIndex = 1});
  settings.OnCustomButtonTapped.Add(this, [this](const std::string& id) { Tell(id.c_str()); });
  AnimateInMyCenter();
}

void ZMMyCenterExample::OnDestroyed() {
  // Unloads the centre only if the world goes on running, not when the world itself is ending.
  if (engine::World::IsRunning()) ZMMyCenter::UnloadMyCenter();
}

void ZMMyCenterExample::AnimateInMyCenter() { ZMMyCenter::ShowMyCenter(); }
void ZMMyCenterExample::AnimateOutMyCenter() { ZMMyCenter::HideMyCenter(); }
void ZMMyCenterExample::OpenMyCenter() { ZMMyCenter::TryOpenMyCenter(); }

// The number and the order come from the size of the list before adding: with two services in it,
// the next is "Big Placeholder 3" with the order 92. Whether it becomes a big tile depends on
// which list is passed, not on the text. Since only the last service is ever removed, names within
// a list stay unique.
void ZMMyCenterExample::Add(Placeholders& to, const char* size) {
  const std::string name = fmt::format("{} Placeholder {}", size, to.size() + 1);
  to.push_back(std::make_shared<Placeholder>(name, static_cast<int>(to.size()) + 90, &to == &primaryServiceExamples,
                                             Bind(this, [this, name] { serviceOverlay->Open(name); })));
}
void ZMMyCenterExample::Remove(Placeholders& from) {
  if (from.empty()) return;
  // Takes the button away while the placeholder still exists, since pop_back may destroy it.
  from.back()->Leave();
  from.pop_back();
}

void ZMMyCenterExample::SavePhoto() {
  const auto file = engine::Files::DataFolder() / "example.png";
  // The picture has to be taken first, because TrySavePhoto gets only its path. The outcome comes
  // through the events connected in OnStarted.
  engine::World::Get().Part<engine::Photographer>().TakeInto(file);
  photoSaver->TrySavePhoto(file);
}
void ZMMyCenterExample::GoToSceneScene(const std::string& sceneName) {
  ZM::Base::ZMBase::LogCurrentModuleOnScreen();
  engine::World::Get().scenes.Load(sceneName);
}
void ZMMyCenterExample::LaunchApp() { appLauncher->LaunchApp("com.example.postcards"); }

}  // namespace Inkleaf
