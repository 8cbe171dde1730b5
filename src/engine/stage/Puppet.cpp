#include "engine/stage/Puppet.h"

#include "engine/scene/SceneObject.h"
#include "engine/stage/Picture.h"

#include <memory>
#include <vector>

namespace engine {

void Puppet::OnCreated() {
  std::vector<SceneObject*> made;
  for (const PictureParts::Part& part : parts->all) {
    SceneObject& object = SceneObject::Make(part.id, part.parent < 0 ? &Object() : made[part.parent]);
    object.transform.SetLocalPosition({part.position, 0});
    object.layer = Object().layer;
    object.SetActive(part.shown);
    object.Add<Picture>([&](Picture& picture) {
      picture.SetPicture({std::const_pointer_cast<VectorPicture>(part.picture), parts.Path() + "#" + part.id});
    });
    made.push_back(&object);
  }
}

}  // namespace engine
