#pragma once

#include <glm/vec2.hpp>

#include <type_traits>
#include <vector>

namespace Inkleaf {

/// The last few samples of a movement and their average, which smooths a finger's trembling.
template <class T>
class DataStatistics {
  static_assert(std::is_same_v<T, float> || std::is_same_v<T, glm::vec2>, "a window holds floats or 2D vectors");

 public:
  explicit DataStatistics(int length) : queueLength(static_cast<std::size_t>(length)) { queue.reserve(queueLength); }

  void Append(T value) {
    if (queue.size() >= queueLength && !queue.empty()) queue.erase(queue.begin());
    queue.push_back(value);
  }
  void Clear() { queue.clear(); }
  /// Not a number while there are no samples.
  T Average() const {
    T sum(0);
    for (const T& value : queue) sum += value;
    return sum / static_cast<float>(queue.size());
  }
  bool IsEmpty() const { return queue.empty(); }

 private:
  std::size_t queueLength;
  std::vector<T> queue;  // so few entries that shifting them is cheaper than a real queue
};

}  // namespace Inkleaf
