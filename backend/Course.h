#pragma once

#include <boost/json/array.hpp>

#include <filesystem>
#include <string>
#include <vector>

namespace backend {

/// What the backend must know of a day of the course.
struct Course {
  std::string id, semester, week, name;
  int questions = 0;
  bool endsWeek = false;  // its report is the week's
  std::vector<std::string> learnt;

  /// All days, in the order of the catalogue in that folder of content. None where it has no catalogue.
  static std::vector<Course> All(const std::filesystem::path& content);
  /// The catalogue's rows of Chinese, English and reading.
  static boost::json::array Glossary(const std::filesystem::path& content);
};

}  // namespace backend
