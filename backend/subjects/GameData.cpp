#include "Backend.h"
#include "Course.h"
#include "Families.h"
#include "Followers.h"
#include "Recordings.h"
#include "Route.h"

#include <boost/json/array.hpp>
#include <boost/json/parse.hpp>
#include <boost/json/serialize.hpp>

#include <algorithm>
#include <limits>
#include <map>

/// A child's results, and what is computed from them: progress, stars, reports and the next day of the course. Results
/// are stored by their id, so a result that is sent twice counts once.
namespace backend {
namespace {

namespace json = boost::json;

enum MessageType { kProgress = 8, kStars = 9, kReport = 11, kLocation = 15 };
constexpr int kTaskRecord = 1;

int Number(const json::value& record, const char* name) { return record.at(name).to_number<int>(); }

constexpr const char* kSums[] = {"numOfStars", "totalTime", "interactiveTimes", "voiceTime"};

json::object NoSums() {
  json::object sums;
  for (const char* name : kSums) sums[name] = 0;
  return sums;
}

void AddUp(json::object& sums, const json::value& part) {
  for (const char* name : kSums) {
    const std::int64_t sum = sums[name].to_number<std::int64_t>() + Number(part, name);
    sums[name] = std::clamp<std::int64_t>(sum, 0, std::numeric_limits<int>::max());
  }
}

/// Returns whether a record has all required fields. An incomplete record would make every later request for the
/// child's results fail.
bool IsWhole(const json::value& record, bool isTask) {
  try {
    for (const char* name : {"courseId", "taskId", isTask ? "latestExerciseId" : "exerciseId"}) Text(record, name);
    if (isTask) {
      Number(record, "videoPlayPercent");
      record.at("isLast").as_bool();
    } else {
      Text(record, "voiceUrl");
      for (const char* name : kSums) Number(record, name);
    }
    return true;
  } catch (const std::exception&) {
    return false;
  }
}

/// Returns the fields of an exercise that the application reads. The last group is missing in older results, and gets
/// defaults.
json::object KnownFields(const json::value& exercise) {
  json::object known;
  for (const char* name : {"exerciseId", "taskId", "courseId", "voiceUrl"}) known[name] = exercise.at(name);
  for (const char* name : kSums) known[name] = exercise.at(name);
  for (const auto& [name, standard] : json::object{{"question", ""}, {"imageUrl", ""}, {"isLast", false}}) {
    const json::value* value = exercise.as_object().if_contains(name);
    known[name] = value && value->kind() == standard.kind() ? *value : standard;
  }
  return known;
}

class Child {
 public:
  Child(Call& call, const Family& family, const Kid& kid) : call(call), family(family), kid(kid) {}

  void Record(const json::value& message) {
    json::value record = message.at("data");
    const bool isTask = Number(message, "type") == kTaskRecord;
    if (!IsWhole(record, isTask)) throw std::runtime_error("the result lacks something");
    if (isTask) return RecordTask(record);
    const std::string id = Text(record, "exerciseId");
    std::string earlierVoice, earlierQuestion;
    if (auto earlier = call.backend.store.Find(Kind("exercises"), id); earlier && IsWhole(*earlier, false)) {
      earlierVoice = Text(*earlier, "voiceUrl");
      earlierQuestion = Text(KnownFields(*earlier), "question");
      const int stars = std::max(Number(record, "numOfStars"), Number(*earlier, "numOfStars"));
      earlier->at("numOfStars") = record.at("numOfStars") = stars;
      // The task stays finished, even if it has since been given another last question.
      if (KnownFields(*earlier).at("isLast").as_bool()) record.as_object()["isLast"] = true;
      // the exercise was only started again
      if (Number(record, "totalTime") == 0) return Put("exercises", id, *earlier);
    }
    // Stored without the backend's address, whose port changes with each start. An answer that wasn't recorded, for
    // instance without a microphone, keeps the recording before, and what was asked then.
    std::string voice = Text(record, "voiceUrl");
    if (voice.empty() && !earlierVoice.empty()) record.as_object()["question"] = earlierQuestion;
    record.at("voiceUrl") = voice = voice.empty() ? earlierVoice : PathOfRecording(call, family, voice);
    if (IsReplaced(call, family, voice)) return;  // an old result that was sent again after a newer one
    Put("exercises", id, record);
    if (!earlierVoice.empty() && earlierVoice != voice) ReplaceRecording(call, family, earlierVoice);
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
  void RecordTask(json::value& record) {
    const std::string id = Text(record, "taskId");
    const auto earlier = call.backend.store.Find(Kind("tasks"), id);
    const bool wasFinished = earlier && IsWhole(*earlier, true) && earlier->at("isLast").as_bool();
    // The day stays finished, even if its course has since been given another last task.
    if (wasFinished) record.at("isLast") = true;
    Put("tasks", id, record);
    if (record.at("isLast").as_bool() && !wasFinished) SendReport(call, family, kid, Text(record, "courseId"));
  }

  struct Results {
    std::map<std::string, json::object> tasks;  // by task id, with their sums and exercises
    json::object sums = NoSums();
    bool finished = false;
  };

  std::string Kind(const char* what) const { return std::string(what) + " of " + std::to_string(kid.id); }

  void Put(const char* what, const std::string& key, const json::value& record) {
    call.backend.store.Put(Kind(what), key, record, family.id);
  }

  json::object& TaskOf(const json::value& record) {
    json::object& task = results[Text(record, "courseId")].tasks[Text(record, "taskId")];
    if (task.empty()) {
      task = NoSums();
      task["taskId"] = record.at("taskId");
      task["kidId"] = kid.id;
      task["exerciseProgresses"] = json::array();
    }
    return task;
  }

  void Read() {
    for (const auto& [id, record] : call.backend.store.All(Kind("exercises"))) {
      if (!IsWhole(record, false)) continue;
      json::value exercise = KnownFields(record);
      exercise.as_object()["kidId"] = kid.id;
      const std::string voice = Text(exercise, "voiceUrl");
      if (!voice.empty()) exercise.at("voiceUrl") = call.Address() + voice;
      json::object& task = TaskOf(exercise);
      AddUp(task, exercise);
      task["exerciseProgresses"].as_array().push_back(exercise);
      latestCourse = Text(exercise, "courseId");
      AddUp(results[latestCourse].sums, exercise);
    }
    for (const auto& [id, record] : call.backend.store.All(Kind("tasks"))) {
      if (!IsWhole(record, true)) continue;
      for (const char* name : {"latestExerciseId", "videoPlayPercent", "isLast"})
        TaskOf(record)[name] = record.at(name);
      results[Text(record, "courseId")].finished |= record.at("isLast").as_bool();
    }
  }

  json::object Progress(const std::string& courseId) {
    json::object progress = results[courseId].sums;
    progress["courseId"] = courseId;
    progress["kidId"] = kid.id;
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

  /// Returns the first unfinished day, starting from the latest one that the child has played; for a new child, the
  /// first day for its age.
  std::string NextCourse(int age) {
    const std::vector<Course> courses = Course::All(call.backend.options.content);
    auto at = std::ranges::find(courses, latestCourse, &Course::id);
    if (at == courses.end()) at = std::ranges::find(courses, age > 4 ? "S01" : "L03", &Course::semester);
    if (at == courses.end()) return "";
    while (results[at->id].finished && at + 1 != courses.end() && (at + 1)->semester == at->semester) ++at;
    return at->id;
  }

  json::object Report(const std::string& courseId) {
    const std::vector<Course> courses = Course::All(call.backend.options.content);
    const auto today = std::ranges::find(courses, courseId, &Course::id);
    if (today == courses.end()) throw std::runtime_error("there is no course " + courseId);

    json::object sums = NoSums();
    json::array learnt, days, spoken;
    int possible = 0, medals = 0, exercises = 0;
    for (const Course& day : courses) {
      if (today->endsWeek ? day.week != today->week : day.id != courseId) continue;
      Results& done = results[day.id];
      // The day may have lost questions since the child has played it.
      const int most = 3 * day.questions, stars = std::min(done.sums.at("numOfStars").to_number<int>(), most);
      done.sums["numOfStars"] = stars;
      AddUp(sums, done.sums);
      possible += most;
      medals += stars > 0 && stars >= most * 4 / 5;
      for (const std::string& word : day.learnt) {
        if (stars > 0 && std::ranges::find(learnt, json::value(word)) == learnt.end()) learnt.emplace_back(word);
      }
      days.push_back({{"key", day.name}, {"value", std::to_string(stars) + "/" + std::to_string(most)}});
      for (const auto& [id, task] : done.tasks) {
        json::array inOrder = task.at("exerciseProgresses").as_array();
        std::ranges::sort(inOrder, {}, [](const json::value& exercise) { return Text(exercise, "exerciseId"); });
        for (const json::value& exercise : inOrder) {
          exercises += !Text(exercise, "exerciseId").ends_with("E99");  // E99 stands for a task without questions
          if (Text(exercise, "voiceUrl").empty()) continue;
          std::string question = Text(exercise, "question");
          if (question.empty()) question = day.name + " " + std::to_string(spoken.size() + 1);
          spoken.push_back({{"question", question}, {"voiceUrl", exercise.at("voiceUrl")}});
        }
      }
    }
    return {{"ability", {{"key", "听和认"}, {"value", "听懂、认出学过的字和词。"}}},
            {"exercises", spoken},
            {"glossary", Course::Glossary(call.backend.options.content)},
            {"isWeekReport", today->endsWeek},
            {"kidName", kid.name},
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

  Call& call;
  const Family& family;
  const Kid& kid;
  std::map<std::string, Results> results;  // by course
  std::string latestCourse;
};

/// Makes a handler that unpacks the message, finds the family's child, and answers in the same format.
Route::Handler ForChild(json::value (*reply)(Child& child, int type, const json::value& data)) {
  return [reply](Call& call) {
    const Family family = SignedInFamily(call);
    if (call.request.body.size() > call.backend.rules.largestResult)
      throw std::runtime_error("the result is too large");
    json::value envelope = call.Body();
    const auto kid = std::ranges::find(family.kids, envelope.at("childID").to_number<std::int64_t>(), &Kid::id);
    if (Text(envelope, "accountID") != family.id || kid == family.kids.end()) {
      throw Refusal(kUnknownAccount, "the family has no such child");
    }
    const json::value message = json::parse(Text(envelope, "gameData"));
    const int type = Number(message, "type");
    Child child(call, family, *kid);
    const std::string payload = json::serialize(reply(child, type, message.at("data")));
    envelope.at("gameData") = json::serialize(json::object{{"type", type}, {"data", payload}});
    call.Answer({{"code", kDone}, {"message", ""}, {"data", envelope}});
  };
}

const Route post("POST", "/s/zmf/post", ForChild([](Child& child, int, const json::value& data) -> json::value {
                   child.Record(data);
                   return json::object();
                 }));

const Route get("POST", "/s/zmf/get",
                ForChild([](Child& child, int type, const json::value& data) { return child.Answer(type, data); }));

}  // namespace
}  // namespace backend
