#pragma once

#include "engine/native/NativeValue.h"

#include <functional>
#include <map>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {

/// Simulates a class of the device's system on the desktop. Its methods are called by name. Slow ones call back in a
/// later frame, never inside the call.
///
///     PhotoSaver::PhotoSaver() { Offer("SaveImage", &PhotoSaver::SaveImage); }
class NativeStandIn : public Owner {
 public:
  using Arguments = std::vector<NativeValue>;

  /// Throws if there is no such method, or if the arguments don't match it.
  NativeValue Call(std::string_view method, const Arguments& arguments);

 protected:
  template <class C, class R, class... P>
  void Offer(std::string name, R (C::*method)(P...)) {
    OfferAny<C, R, P...>(std::move(name), method);
  }
  template <class C, class R, class... P>
  void Offer(std::string name, R (C::*method)(P...) const) {
    OfferAny<C, R, P...>(std::move(name), method);
  }

  /// Calls an operation of the components of a named object, in a later frame.
  static void Send(std::string object, std::string method, std::string text);
  static void Answer(NativeAnswer answer, std::string text);

 private:
  template <class C, class R, class... P, class M>
  void OfferAny(std::string name, M method) {
    methods[std::move(name)] = [this, method](const Arguments& given) -> NativeValue {
      if (given.size() != sizeof...(P)) {
        throw std::invalid_argument("expected " + std::to_string(sizeof...(P)) + " arguments, got " +
                                    std::to_string(given.size()));
      }
      return [&]<std::size_t... I>(std::index_sequence<I...>) -> NativeValue {
        C& self = static_cast<C&>(*this);
        if constexpr (std::is_void_v<R>) {
          (self.*method)(FromNative<std::remove_cvref_t<P>>(given[I])...);
          return {};
        } else {
          return ToNative((self.*method)(FromNative<std::remove_cvref_t<P>>(given[I])...));
        }
      }(std::index_sequence_for<P...>());
    };
  }

  std::map<std::string, std::function<NativeValue(const Arguments&)>, std::less<>> methods;
};

}  // namespace engine
