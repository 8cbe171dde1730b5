#pragma once

#include "common/objects/AnyObject.h"
#include "engine/assets/Template.h"

#include <functional>
#include <string>
#include <vector>

namespace Inkleaf::CommonUtils {

/// Moves `self` to the position of `target` in the world, as chosen. In the interface it also takes its size and
/// anchor.
void CopyTransform(AnyObject self, AnyObject target, bool position = true, bool rotation = true, bool scale = true);
/// Copies an object. The copy has the same parent and position.
inline engine::SceneObject& CopyGameObjec(AnyObject original) { return engine::Duplicate(original.object); }
/// Resets the local position, rotation and scale of an object.
engine::SceneObject& Normalize(engine::SceneObject& tar);

/// Calls back for each object below `target`, depth first, optionally starting with `target` itself.
void ForEachChild(engine::SceneObject& target, const std::function<void(engine::SceneObject&)>& callback,
                  bool includeThis = false);
/// "Root => Middle => " and then `parentsName`, for the log.
std::string GetParentsName(AnyObject tar, const std::string& parentsName = "");

/// How RefreshRendererList treats the objects that it creates and removes.
template <class T>
struct RefreshOptions {
  bool copyParent = false;           // new ones get the template's parent; otherwise they are at the top of the scene
  bool copyTransform = false;        // and the template's position
  std::function<T&()> createFunc{};  // in place of a copy of the template
  std::function<void(T&)> beforeDelete{};
  std::function<void(T&)> deleteFunc{};  // in place of destroying the object
};

/// Adds or removes entries until a list of objects or components has exactly `num`. The existing ones that are still
/// needed don't change.
template <class T>
void RefreshRendererList(int num, T* original, std::vector<engine::Ref<T>>& list,
                         const RefreshOptions<T>& options = {}) {
  const auto wanted = static_cast<std::size_t>(std::max(num, 0));
  engine::SceneObject* const parent = options.copyParent ? AnyObject(*original)->Parent() : nullptr;
  while (list.size() < wanted) {
    T* made = nullptr;
    if (options.createFunc) {
      made = &options.createFunc();
      if (options.copyParent) AnyObject(*made)->SetParent(parent, false);
    } else if constexpr (std::is_same_v<T, engine::SceneObject>) {
      made = &engine::Duplicate(*original, parent);
    } else {
      made = &engine::Duplicate(original->Object(), parent).template Need<T>();
    }
    if (options.copyTransform) CopyTransform(*made, *original);
    list.emplace_back(made);
  }
  const std::vector<engine::Ref<T>> surplus(list.begin() + static_cast<std::ptrdiff_t>(wanted), list.end());
  list.resize(wanted);
  for (const engine::Ref<T>& one : surplus) {
    if (one && options.beforeDelete) options.beforeDelete(*one);
    if (!one) continue;
    if (options.deleteFunc) {
      options.deleteFunc(*one);
    } else {
      AnyObject(*one)->Destroy();
    }
  }
}

}  // namespace Inkleaf::CommonUtils
