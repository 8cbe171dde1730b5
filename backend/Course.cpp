#include "Course.h"

#include "ReadFile.h"

#include <boost/json/parse.hpp>

#include <map>

namespace backend {
namespace {

namespace json = boost::json;
using ById = std::map<std::string, const json::value*>;

/// Returns the record's own field, or else the field of the record that its "sameAs" names.
const json::value* Field(const json::value& record, const char* name, const ById& others) {
  if (const json::value* own = record.as_object().if_contains(name)) return own;
  const json::value* sameAs = record.as_object().if_contains("sameAs");
  const auto other = sameAs ? others.find(sameAs->as_string().c_str()) : others.end();
  // a mistyped "sameAs" affects only that day
  return other == others.end() ? nullptr : other->second->as_object().if_contains(name);
}

std::string Text(const json::value* value) { return value ? value->as_string().c_str() : ""; }
const json::array& List(const json::value* value) {
  static const json::array none;
  return value ? value->as_array() : none;
}

void AddTask(const json::object& task, Course& course) {
  if (const json::value* questions = task.if_contains("quesiontNum")) course.questions += questions->to_number<int>();
  course.endsWeek = task.contains("weeklyReport");
  if (const json::value* report = task.if_contains(course.endsWeek ? "weeklyReport" : "dailyReport")) {
    for (const auto& word : List(report->as_object().if_contains("learnedStrings")))
      course.learnt.push_back(Text(&word));
  }
}

json::object Catalogue(const std::filesystem::path& content) {
  const auto text = ReadFile(content / "catalogue/templates/Inkleaf/Data/LKDataManager.json");
  if (!text) return {};
  const json::value all = json::parse(*text, {}, {.allow_comments = true, .allow_trailing_commas = true});
  return all.at("LKDataManager").as_object();
}

}  // namespace

json::array Course::Glossary(const std::filesystem::path& content) {
  return List(Catalogue(content).if_contains("glossary"));
}

std::vector<Course> Course::All(const std::filesystem::path& content) {
  const json::object catalogue = Catalogue(content);
  const json::array& semesters = List(catalogue.if_contains("semesterList"));

  ById written;
  for (const json::value& semester : semesters) {
    for (const json::value& week : semester.at("weekList").as_array()) {
      const std::string id = Text(&week.at("id"));
      written[id] = &week;
      for (int day = 0; const json::value& course : List(week.as_object().if_contains("courseList"))) {
        written[id + "C" + std::to_string(++day)] = &course;
      }
    }
  }

  std::vector<Course> all;
  for (const json::value& semester : semesters) {
    for (const json::value& week : semester.at("weekList").as_array()) {
      for (int day = 0; const json::value& record : List(Field(week, "courseList", written))) {
        Course& course = all.emplace_back();
        course.semester = Text(&semester.at("id"));
        course.week = Text(&week.at("id"));
        course.id = course.week + "C" + std::to_string(++day);
        course.name = Text(Field(record, "courseName", written));
        for (const json::value& task : List(Field(record, "courseTaskList", written)))
          AddTask(task.as_object(), course);
      }
    }
  }
  return all;
}

}  // namespace backend
