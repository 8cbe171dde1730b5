#pragma once

#include "devtools/examples/Loader.h"

namespace ZMCommon {

/// Opens example scenes, and adds a button that returns to the list.
class ExampleLoader : public engine::Component {
 public:
  static constexpr auto kList = "allexamples";

  static void LoadScene(const std::string& name) { Loader::LoadScene(name); }

  void OnStarted() override;

  // For events in templates.
  void Open(std::string scene) { LoadScene(scene); }
  void GoBack() { LoadScene(kList); }
};
ENGINE_DESCRIBE(ExampleLoader, (engine::Component), (Open, GoBack))

}  // namespace ZMCommon
