#pragma once

#include <atomic>
#include <cstdint>

namespace engine {

/// Tells whether content is still what was seen before: a number that no other content ever had.
/// A copy is content of its own.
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
