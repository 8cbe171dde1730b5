#pragma once

#include "lesson/strokes/SVGCharacterWriting.h"

namespace Inkleaf {

/// A character is written automatically, then by the child, in turns: ./run --scene Writing
class WritingPlayground : public engine::Component {
 public:
  ZM::LK::SVGCharacter::CharacterWritingConfig config;
  engine::Ref<engine::SceneObject> place;
  engine::Ref<engine::SceneObject> yourTurn, seal;  // shown while the child writes, and afterwards

  void OnStarted() override { Start(Play()); }

 private:
  engine::Routine Play() {
    const engine::Ref writing = &ZM::LK::SVGCharacter::SVGCharacterWriting::CreateWritingInstance(*place);
    for (config.AutoPlay = true;; config.AutoPlay = false) {
      co_await writing->Setup(config);
      seal->SetActive(false);
      yourTurn->SetActive(!config.AutoPlay);
      written = false;
      writing->DoStart({}, {}, engine::Bind(this, [this] { written = true; }));
      co_await engine::Until([this] { return written; });
      seal->SetActive(!config.AutoPlay);
      co_await engine::Seconds(2);
    }
  }

  bool written = false;
};
ENGINE_DESCRIBE(WritingPlayground, (engine::Component), (config, place, yourTurn, seal))

}  // namespace Inkleaf
