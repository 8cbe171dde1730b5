#include "devtools/examples/ExampleList.h"

#include "app/start/GlobalManager.h"
#include "devtools/examples/ExampleLoader.h"
#include "engine/assets/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/ZMBase.h"

namespace Inkleaf {

void ExampleList::OnCreated() {
  ZM::LK::Core::GeneralSoundPlayer::StopSound(GlobalManager::generalBGM);
  for (const Example& example : examples) {
    engine::SceneObject& button = engine::Duplicate(*buttonTemplate);
    button.SetName(example.scene);
    button.NeedChild("Name").Need<engine::Text>().SetText(example.scene);
    button.NeedChild("About").Need<engine::Text>().SetText(example.about);
    button.Need<engine::Button>().onClick.Add(this,
                                              [scene = example.scene] { ZMCommon::ExampleLoader::LoadScene(scene); });
    button.SetActive(true);
  }
}

/// Launches the framework's modules for examples that need them, because only the product's own scenes do that. Also
/// restores the parents' centre after the example that unloads it.
void ExampleList::OnStarted() { ZM::Base::ZMBase::Instance().LaunchUtilitiesAndModules(); }

}  // namespace Inkleaf
