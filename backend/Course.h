#pragma once

#include <boost/json/array.hpp>

#include <filesystem>
#include <string>
#include <vector>

namespace backend {

/// A day of the course, as far as the backend needs it.
struct Course {
  std::string id, semester, week, name;
  int questions = 0;
  bool endsWeek = false;  // its report covers the whole week
  std::vector<std::string> learnt;

  /// Returns all days in the order of the catalogue in this content folder; nothing if there is no catalogue.
  static std::vector<Course> All(const std::filesystem::path& content);
  /// Returns the catalogue's glossary: rows of Chinese, English and reading.
  static boost::json::array Glossary(const std::filesystem::path& content);
};

}  // namespace backend
