#pragma once

#include <atomic>
#include <cstdint>

namespace engine {

/// A number that identifies a state of some content, to see whether it has changed. Every change and every copy gets a
/// new, unique number.
class Revision {
 public:
  Revision() : number(Next()) {}
  Revision(const Revision&) : Revision() {}
  Revision& operator=(const Revision&) {
    Touch();
    return *this;
  }

  void Touch() { number = Next(); }
  std::uint64_t Number() const { return number; }

 private:
  static std::uint64_t Next() {
    static std::atomic<std::uint64_t> last{0};
    return ++last;
  }

  std::uint64_t number;
};

}  // namespace engine
