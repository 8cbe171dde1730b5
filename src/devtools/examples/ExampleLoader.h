#pragma once

#include "devtools/examples/Loader.h"

namespace ZMCommon {

/// Opens scenes of the list of examples, each with a button that leads back to it.
class ExampleLoader : public engine::Component {
 public:
  static constexpr auto kList = "allexamples";

  static void LoadScene(const std::string& name) { Loader::LoadScene(name); }

  void OnStarted() override;

  // For authors to wire.
  void Open(std::string scene) { LoadScene(scene); }
  void GoBack() { LoadScene(kList); }
};
ENGINE_DESCRIBE(ExampleLoader, (engine::Component), (Open, GoBack))

}  // namespace ZMCommon
