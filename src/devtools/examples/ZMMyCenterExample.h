#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "framework/modules/IServiceImplementer.h"
#include "parents/centre/ZMMyCenterMarketingPopup.h"
#include "ui-services/native/ZMMyCenterUtils.h"

#include <memory>

namespace Inkleaf {

/// A card that shows the name of the placeholder that was tapped.
class ExampleServiceOverlay : public engine::Component {
 public:
  engine::Ref<engine::Text> serviceNameText;
  engine::Event<> OnClosed;

  void Open(const std::string& text);
  void Close();
};
ENGINE_DESCRIBE(ExampleServiceOverlay, (engine::Component), (serviceNameText, Close))

/// An offer on that card. It has something to show only in the scene below, and where the edition allows offers:
/// ./run --edition launched --scene MyCenterExample
class ExampleMarketingPopup : public ZMMyCenterMarketingPopup {
 public:
  void HidePopup() override { card->Close(); }

 protected:
  bool TryOpenPopup() override;

 private:
  engine::Ref<ExampleServiceOverlay> card;
};
ENGINE_DESCRIBE(ExampleMarketingPopup, (ZMMyCenterMarketingPopup), ())

/// For developers: the parents' centre in a scene of its own, with services that come and go, all kinds of settings,
/// and the news. ./run --scene MyCenterExample
class ZMMyCenterExample : public engine::Component {
 public:
  engine::Ref<ExampleServiceOverlay> serviceOverlay;

  void AnimateInMyCenter();
  void AnimateOutMyCenter();
  void OpenMyCenter();
  void AddPrimaryService() { Add(primaryServiceExamples, "Big"); }
  void RemovePrimaryService() { Remove(primaryServiceExamples); }
  void AddSecondaryService() { Add(secondaryExamples, "Small"); }
  void RemoveSecondaryService() { Remove(secondaryExamples); }

  void GoToSceneScene(const std::string& sceneName);

  // What the device can do for a service.
  void SavePhoto();
  void LaunchApp();

  void OnStarted() override;
  void OnDestroyed() override;

 private:
  struct Placeholder;
  using Placeholders = std::vector<std::shared_ptr<Placeholder>>;
  void Add(Placeholders& to, const char* size);
  static void Remove(Placeholders& from);
  void HandleLaunched();
  void Tell(const char* outcome) { serviceOverlay->Open(outcome); }

  Placeholders primaryServiceExamples, secondaryExamples;
  std::shared_ptr<ZMMyCenterUtils_PhotoSaver> photoSaver;
  std::shared_ptr<ZMMyCenterUtils_AppLauncher> appLauncher;
};
ENGINE_DESCRIBE(ZMMyCenterExample, (engine::Component),
                (serviceOverlay, AnimateInMyCenter, AnimateOutMyCenter, OpenMyCenter, AddPrimaryService,
                 RemovePrimaryService, AddSecondaryService, RemoveSecondaryService, GoToSceneScene, SavePhoto,
                 LaunchApp))

}  // namespace Inkleaf
