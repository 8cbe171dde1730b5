#pragma once

#include "engine/native/NativeValue.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class NativeStandIn;

/// A class or an object of the device's own system, called by name:
///
///     const auto helper = NativeObject::Class("com.example.PermissionHelper");
///     if (helper.Call<bool>("hasPermission", "android.permission.CAMERA")) …
///
/// If a class or method doesn't exist, the log says so and the result is neutral: false, 0 or an empty text.
class NativeObject {
 public:
  /// For static calls.
  static NativeObject Class(std::string name);
  static NativeObject New(std::string name);

  template <class R = void, class... A>
  R Call(std::string_view method, const A&... arguments) const {
    const NativeValue answer = CallWith(method, {ToNative(arguments)...});
    if constexpr (!std::is_void_v<R>) {
      using Held = std::variant_alternative_t<std::is_same_v<R, bool>   ? 1
                                              : std::is_arithmetic_v<R> ? 2
                                                                        : 3,
                                              NativeValue>;
      return std::holds_alternative<Held>(answer) ? FromNative<R>(answer) : R();
    }
  }

 private:
  NativeObject(std::string called, std::shared_ptr<NativeStandIn> behind)
      : name(std::move(called)), standIn(std::move(behind)) {}
  NativeValue CallWith(std::string_view method, const std::vector<NativeValue>& arguments) const;

  std::string name;
  std::shared_ptr<NativeStandIn> standIn;
};

}  // namespace engine
