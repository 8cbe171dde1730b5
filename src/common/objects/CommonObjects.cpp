/*
 * Helpers that copy or reset an object's placement, visit the objects below it, or spell out its
 * ancestors for a log.
 */
#include "common/objects/CommonObjects.h"

#include "common/objects/TransformExtensions.h"
#include "engine/ui/Rectangle.h"

namespace Inkleaf::CommonUtils {

using engine::Rectangle;
using engine::SceneObject;

void CopyTransform(AnyObject self, AnyObject target, bool position, bool rotation, bool scale) {
  auto* own = self->Get<Rectangle>();
  const auto* other = target->Get<Rectangle>();
  if (own && other) {  // first, since a new anchor moves it
    own->SetSize(other->size);
    own->SetAnchor(other->anchor);
  }
  if (position) self->transform.SetPosition(target->transform.Position());
  if (rotation) self->transform.SetRotation(target->transform.Rotation());
  // Unlike position and rotation, the scale is copied as a local value, so parents of different
  // scale still make the two differ in size.
  if (scale) self->transform.SetLocalScale(target->transform.LocalScale());
}

SceneObject& Normalize(SceneObject& tar) {
  TransformExtensions::ResetLocalTransformation(tar.transform);
  return tar;
}

void ForEachChild(SceneObject& target, const std::function<void(SceneObject&)>& callback, bool includeThis) {
  target.ForEach([&](SceneObject& object) {
    // The walk includes the target itself, which is recognised by its address.
    if (includeThis || &object != &target) callback(object);
  });
}

std::string GetParentsName(AnyObject tar, const std::string& parentsName) {
  std::string names = parentsName;
  // Each ancestor goes in front of the text so far: B below A gives "A => B => ".
  for (const SceneObject* at = tar->Parent(); at; at = at->Parent()) names = at->Name() + " => " + names;
  return names;
}

}  // namespace Inkleaf::CommonUtils
