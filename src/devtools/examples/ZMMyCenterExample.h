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

/// An offer that is shown on that card, only in this example's scene, and only if the edition enables marketing popups:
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

/// Tests the parents' centre in a separate scene, with services that can be added and removed, all kinds of settings,
/// and the news: ./run --scene MyCenterExample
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

  // The native helpers for services.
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
