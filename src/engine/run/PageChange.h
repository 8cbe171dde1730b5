#pragma once

#include <string>
#include <vector>

namespace engine {

/// Exists while a page changes or fades, so that scripts wait until it has finished.
///
///     const PageChange change("the fade to the lessons page");
///     co_await fade;
class PageChange {
 public:
  explicit PageChange(std::string what);
  ~PageChange();
  PageChange(PageChange&& other) noexcept;
  PageChange& operator=(PageChange&& other) noexcept;

  /// The names of all running changes.
  static std::vector<std::string> Running();

 private:
  int id = 0;  // 0 once it was handed over
};

}  // namespace engine
