#pragma once

#include <cstdint>
#include <string>
#include <utility>

namespace engine {

class Owner;

/// Outlives its owner, so that references can check whether the owner still exists.
struct Life {
  Owner* owner = nullptr;  // null once it is destroyed
  Owner* copy = nullptr;   // its counterpart while a tree is being copied
  std::uint32_t holders = 0;
};

/// A share in a Life. Main thread only.
class LifeHold {
 public:
  LifeHold() = default;
  explicit LifeHold(Life* held) : life(held) {
    if (life) ++life->holders;
  }
  LifeHold(const LifeHold& other) : LifeHold(other.life) {}
  LifeHold(LifeHold&& other) noexcept : life(std::exchange(other.life, nullptr)) {}
  LifeHold& operator=(LifeHold other) noexcept {
    std::swap(life, other.life);
    return *this;
  }
  ~LifeHold() {
    if (life && --life->holders == 0) delete life;
  }

  Life* Get() const { return life; }
  Owner* Alive() const { return life ? life->owner : nullptr; }
  explicit operator bool() const { return life != nullptr; }

 private:
  Life* life = nullptr;
};

/// Base class of everything that a Ref can point to and a Callback can belong to. Scene objects and components are
/// owners; any other class becomes one by deriving from this.
class Owner {
 public:
  Owner() = default;
  Owner(const Owner&) {}
  Owner& operator=(const Owner&) { return *this; }
  virtual ~Owner() { EndLife(); }

  /// Its name in the log.
  virtual std::string Label() const;

  const LifeHold& SharedLife() const {
    if (!life) life = LifeHold(new Life{ended ? nullptr : const_cast<Owner*>(this)});
    return life;
  }

 protected:
  /// Makes every Ref to it null; its callbacks then do nothing.
  void EndLife() {
    ended = true;
    if (life) life.Get()->owner = nullptr;
  }
  bool LifeEnded() const { return ended; }

 private:
  mutable LifeHold life;
  bool ended = false;
};

/// Logs the current exception with the owner's label. Call it only inside a catch block.
void ReportError(const Owner* where) noexcept;

/// Calls other code; exceptions are logged with the owner's label and end there. The owner's memory must outlast the
/// call, as that of objects and components does.
template <class F>
void Guarded(const Owner* where, F&& call) {
  try {
    call();
  } catch (...) {
    ReportError(where);
  }
}

}  // namespace engine
