#pragma once

#include <string>
#include <vector>

namespace engine {

/// Stands while a page changes or fades, so that a script doesn't take what is on its way for what is there.
///
///     const PageChange change("the fade to the lessons page");
///     co_await fade;
class PageChange {
 public:
  explicit PageChange(std::string what);
  ~PageChange();
  PageChange(PageChange&& other) noexcept;
  PageChange& operator=(PageChange&& other) noexcept;

  /// Those that are under way, by name.
  static std::vector<std::string> Running();

 private:
  int id = 0;  // 0 once it was handed over
};

}  // namespace engine
