/*
 * Names owners by their demangled runtime class and logs exceptions on behalf of the code that
 * caught them.
 */
#include "engine/base/Owner.h"

#include "engine/base/Log.h"

#include <cxxabi.h>

#include <cstdlib>
#include <exception>
#include <memory>
#include <typeinfo>

namespace engine {

std::string Owner::Label() const {
  int status = 0;
  // The demangled name is allocated with malloc, hence free; if demangling fails, the raw name is
  // returned.
  const std::unique_ptr<char, void (*)(void*)> name(
      abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, &status), std::free);
  return status == 0 ? name.get() : typeid(*this).name();
}

void ReportError(const Owner* where) noexcept {
  try {
    const std::string label = where ? where->Label() : "";
    try {
      // Raises the caller's exception again so that the clauses below can sort it by type.
      throw;
    } catch (const std::exception& error) {
      log::Write(Severity::Exception, error.what(), label);
    } catch (...) {
      log::Write(Severity::Exception, "an error without a text", label);
    }
  } catch (...) {
    // Logging has failed itself, so there is nowhere to report it.
  }
}

}  // namespace engine
