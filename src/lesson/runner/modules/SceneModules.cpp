#include "lesson/runner/modules/SceneModules.h"

#include "engine/drawing/PictureAsset.h"
#include "engine/fields/ReadField.h"

namespace Inkleaf {

void ReadField(GameOption& to, const boost::json::value& from, engine::FieldReader& reader) {
  if (engine::IsRecord(from)) {
    engine::ReadField<GameOption>(to, from, reader);
  } else {
    ReadField(to.character, from, reader);
  }
  if (!to.dragSound && to.character.voice) to.dragSound = to.character.voice;
}

}  // namespace Inkleaf
