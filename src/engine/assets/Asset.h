#pragma once

#include "engine/base/Ref.h"

#include <memory>
#include <string>

namespace engine {

/// A reference to something loaded by path: a picture, a sound, a template, a data file. All references to the same
/// path share one instance. Using an empty one throws an error that names the type.
template <class T>
class Asset {
 public:
  Asset() = default;
  Asset(std::nullptr_t) {}
  Asset(std::shared_ptr<T> loaded, std::string from = {}) : asset(std::move(loaded)), path(std::move(from)) {}
  template <class U>
    requires std::is_convertible_v<U*, T*> && (!std::is_same_v<U, T>)
  Asset(const Asset<U>& other) : asset(other.Share()), path(other.Path()) {}

  explicit operator bool() const { return asset != nullptr; }
  T* Get() const { return asset.get(); }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!asset) [[unlikely]]
      ThrowEmptyRef(TypeName<T>(), false);
    return *asset;
  }
  /// The path as it was requested, such as "lessons/S01W01/duck".
  const std::string& Path() const { return path; }
  /// The last part of the path, such as "duck".
  std::string Name() const { return path.substr(path.rfind('/') + 1); }
  const std::shared_ptr<T>& Share() const { return asset; }

  friend bool operator==(const Asset& a, const Asset& b) { return a.asset == b.asset; }

 private:
  std::shared_ptr<T> asset;
  std::string path;
};

}  // namespace engine
