#include "Backend.h"
#include "Course.h"
#include "Families.h"
#include "Route.h"
#include "engine/base/Digest.h"

#include <boost/algorithm/hex.hpp>
#include <boost/json/array.hpp>
#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>

#include <algorithm>
#include <map>

/// A child's results, and what follows from them: progress, stars, reports and the course to go on with. A result is
/// kept by its id, so one that is sent twice counts once.
namespace backend {
namespace {

namespace json = boost::json;

enum MessageType { kProgress = 8, kStars = 9, kReport = 11, kLocation = 15 };
constexpr int kTaskRecord = 1;
constexpr int kUserNotFound = 1041;

std::string Text(const json::value& record, const char* name) { return record.at(name).as_string().c_str(); }
int Number(const json::value& record, const char* name) { return record.at(name).to_number<int>(); }

void AddUp(json::object& sums, const json::value& part) {
  for (const char* name : {"numOfStars", "totalTime", "interactiveTimes", "voiceTime"}) {
    sums[name] = (sums.contains(name) ? sums[name].to_number<int>() : 0) + Number(part, name);
  }
}

json::object NoSums() { return {{"numOfStars", 0}, {"totalTime", 0}, {"interactiveTimes", 0}, {"voiceTime", 0}}; }

class Child {
 public:
  Child(Backend& backend, json::value profile) : backend(backend), profile(std::move(profile)) {}

  void Record(const json::value& message) {
    json::value record = message.at("data");
    if (Number(message, "type") == kTaskRecord) return backend.store.Put(Kind("tasks"), Text(record, "taskId"), record);
    const std::string id = Text(record, "exerciseId");
    if (const auto earlier = backend.store.Find(Kind("exercises"), id)) {
      const int stars = std::max(Number(record, "numOfStars"), Number(*earlier, "numOfStars"));
      if (Number(record, "totalTime") == 0) record = *earlier;  // it has only begun again
      record.at("numOfStars") = stars;
    }
    backend.store.Put(Kind("exercises"), id, record);
  }

  json::value Answer(int type, const json::value& question) {
    Read();
    switch (type) {
      case kProgress: return Progress(Text(question, "courseId"));
      case kStars: return Stars();
      case kReport: return Report(Text(question, "courseId"));
      case kLocation: return {{"courseId", NextCourse(Number(question, "kidAge"))}};
      default: throw std::runtime_error("no game data has the type " + std::to_string(type));
    }
  }

 private:
  struct Results {
    std::map<std::string, json::object> tasks;  // with their sums and exercises
    json::object sums = NoSums();
    bool finished = false;
  };

  std::string Kind(const char* what) const { return std::string(what) + " of " + json::serialize(profile.at("id")); }

  json::object& TaskOf(const json::value& record) {
    json::object& task = results[Text(record, "courseId")].tasks[Text(record, "taskId")];
    if (task.empty()) {
      task = NoSums();
      task["taskId"] = record.at("taskId");
      task["kidId"] = profile.at("id");
      task["exerciseProgresses"] = json::array();
    }
    return task;
  }

  void Read() {
    for (auto& [id, exercise] : backend.store.All(Kind("exercises"))) {
      exercise.at("kidId") = profile.at("id");
      json::object& task = TaskOf(exercise);
      AddUp(task, exercise);
      task["exerciseProgresses"].as_array().push_back(exercise);
      latestCourse = Text(exercise, "courseId");
      AddUp(results[latestCourse].sums, exercise);
    }
    for (const auto& [id, record] : backend.store.All(Kind("tasks"))) {
      for (const char* name : {"latestExerciseId", "videoPlayPercent", "isLast"})
        TaskOf(record)[name] = record.at(name);
      results[Text(record, "courseId")].finished |= record.at("isLast").as_bool();
    }
  }

  json::object Progress(const std::string& courseId) {
    json::object progress = results[courseId].sums;
    progress["courseId"] = courseId;
    progress["kidId"] = profile.at("id");
    json::array& tasks = progress["taskProgresses"].emplace_array();
    for (const auto& [id, task] : results[courseId].tasks) tasks.push_back(task);
    return progress;
  }

  json::object Stars() const {
    json::array list;
    for (const auto& [id, course] : results) {
      list.push_back({{"courseId", id}, {"numOfStars", course.sums.at("numOfStars")}, {"finished", course.finished}});
    }
    return {{"courseStarInfoList", list}};
  }

  /// The first unfinished day from the one that was begun last; for a newcomer, the first for that age.
  std::string NextCourse(int age) {
    const std::vector<Course> courses = Course::All(backend.options.content);
    auto at = std::ranges::find(courses, latestCourse, &Course::id);
    if (at == courses.end()) at = std::ranges::find(courses, age > 4 ? "S01" : "L03", &Course::semester);
    if (at == courses.end()) return "";
    while (results[at->id].finished && at + 1 != courses.end() && (at + 1)->semester == at->semester) ++at;
    return at->id;
  }

  json::object Report(const std::string& courseId) {
    const std::vector<Course> courses = Course::All(backend.options.content);
    const auto today = std::ranges::find(courses, courseId, &Course::id);
    if (today == courses.end()) throw std::runtime_error("there is no course " + courseId);

    json::object sums = NoSums();
    json::array learnt, days, spoken;
    int possible = 0, medals = 0, exercises = 0;
    for (const Course& day : courses) {
      if (today->endsWeek ? day.week != today->week : day.id != courseId) continue;
      const Results& done = results[day.id];
      const int stars = done.sums.at("numOfStars").to_number<int>(), most = 3 * day.questions;
      AddUp(sums, done.sums);
      possible += most;
      medals += stars > 0 && stars >= most * 4 / 5;
      for (const std::string& word : day.learnt) {
        if (stars > 0 && std::ranges::find(learnt, json::value(word)) == learnt.end()) learnt.emplace_back(word);
      }
      days.push_back({{"key", day.name}, {"value", std::to_string(stars) + "/" + std::to_string(most)}});
      for (const auto& [id, task] : done.tasks) {
        for (const json::value& exercise : task.at("exerciseProgresses").as_array()) {
          exercises += !Text(exercise, "exerciseId").ends_with("E99");  // that is a task which asks nothing
          if (Text(exercise, "voiceUrl").empty()) continue;
          spoken.push_back({{"question", day.name + " " + std::to_string(spoken.size() + 1)},
                            {"voiceUrl", exercise.at("voiceUrl")}});
        }
      }
    }
    return {{"ability", {{"key", "听和说"}, {"value", "听懂今天的新词，并且自己说出来。"}}},
            {"exercises", spoken},
            {"glossary", Course::Glossary(backend.options.content)},
            {"isWeekReport", today->endsWeek},
            {"kidName", profile.at("name")},
            {"metalNum", medals},
            {"numOfExercises", exercises},
            {"starsGotNum", sums["numOfStars"]},
            {"starsTotalNum", possible},
            {"title", today->name},
            {"todayLearnt", json::array(today->learnt.begin(), today->learnt.end())},
            {"weekLearnt", today->endsWeek ? learnt : json::array()},
            {"totalTime", sums["totalTime"]},
            {"voiceTime", sums["voiceTime"]},
            {"progress", today->endsWeek ? days : json::array()}};
  }

  Backend& backend;
  json::value profile;
  std::map<std::string, Results> results;  // by course
  std::string latestCourse;
};

/// Opens the envelope, finds the child among those of the family, and sends the reply back in the same envelope.
Route::Handler ForChild(json::value (*reply)(Child& child, int type, const json::value& data)) {
  return [reply](Call& call) {
    const auto family = SignedInFamily(call);
    if (!family) return;
    json::value envelope = call.Body();
    for (const json::value& kid : family->at("kidProfileDatas").as_array()) {
      if (kid.at("id") != envelope.at("childID")) continue;
      const json::value message = json::parse(Text(envelope, "gameData"));
      const int type = Number(message, "type");
      Child child(call.backend, kid);
      const std::string payload = json::serialize(reply(child, type, message.at("data")));
      envelope.at("gameData") = json::serialize(json::object{{"type", type}, {"data", payload}});
      return call.Answer({{"code", 0}, {"message", ""}, {"data", envelope}});
    }
    call.Answer({{"code", kUserNotFound}, {"message", "the family has no such child"}});
  };
}

const Route post("POST", "/s/zmf/post", ForChild([](Child& child, int, const json::value& data) -> json::value {
                   child.Record(data);
                   return json::object();
                 }));

const Route get("POST", "/s/zmf/get",
                ForChild([](Child& child, int type, const json::value& data) { return child.Answer(type, data); }));

const Route upload("POST", "/s/zmf/upload", [](Call& call) {
  if (!SignedInFamily(call)) return;
  const std::string bytes = call.request.get_file_value("file").content;
  if (bytes.empty()) throw std::runtime_error("the form has no file");
  const std::string path = "/recordings/" + engine::Digest::Of(bytes) + ".mp3";
  call.backend.store.Put("file", path, json::value(boost::algorithm::hex(bytes)));
  call.Answer({{"code", 0}, {"message", ""}, {"data", {{"fileUrl", call.Address() + path}}}});
});

const Route recording("GET", "/recordings/*", [](Call& call) {
  const auto file = call.backend.store.Find("file", call.path);
  if (!file) return call.Answer({{"code", 404}, {"msg", "no such recording"}}, 404);
  call.response.set_content(boost::algorithm::unhex(std::string(file->as_string())), "audio/mpeg");
});

}  // namespace
}  // namespace backend
