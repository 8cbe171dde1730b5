#include "devtools/examples/ExampleLoader.h"

namespace ZMCommon {
namespace {

/// No method of the ExampleLoader, which is gone with its scene by then.
void AddBackButton(Loader&) {
  if (Loader::GetLoadingScene() == ExampleLoader::kList) return;
  Loader::All().OnLoadAdditionalScenes.Remove(AddBackButton);
  EngineLoader::LoadLevelAdditive("backbutton");
}

}  // namespace

void ExampleLoader::OnStarted() {
  Loader::All().OnLoadAdditionalScenes.Remove(AddBackButton);
  Loader::All().OnLoadAdditionalScenes.Add(AddBackButton);
}

}  // namespace ZMCommon
