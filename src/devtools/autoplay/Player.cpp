#include "devtools/autoplay/Ear.h"
#include "devtools/autoplay/Eye.h"
#include "devtools/autoplay/Solvers.h"
#include "devtools/commands/Commands.h"
#include "engine/run/PageChange.h"
#include "engine/run/ScriptCommands.h"
#include "engine/scene/World.h"
#include "engine/ui/MonkeyCommands.h"
#include "engine/ui/ObjectSearch.h"
#include "engine/web/WebClient.h"
#include "lesson/runner/modules/LessonModule.h"
#include "lesson/runner/practice/PracticeActivity.h"
#include "lesson/runner/rewards/RewardSystem.h"

#include <fmt/ranges.h>
#include <malloc.h>

namespace Inkleaf {
namespace {

using namespace engine;

// Seconds.
constexpr double kGlance = 0.3;    // between two looks at the screen
constexpr double kListening = 6;   // that a good child waits for a question to begin
constexpr double kBreath = 0.7;    // of silence, after which the question counts as finished
constexpr double kPerplexed = 45;  // without a known move, before random moves are tried
constexpr double kPatience = 300;  // the time-out of a step
constexpr double kDreaming = 70;   // that a late child does nothing; the lesson should help after a minute
// at the beginning of that time, in which speech and fingers belong to the question and aren't help
constexpr double kAsking = 12;
constexpr double kRomping = 40;    // that a wild child taps and drags at random
constexpr double kAlone = 45;      // the longest time without any help
constexpr double kUntaught = 100;  // the longest time until the next move is shown
constexpr double kAgain = 2;       // between a stubborn child's attempts

enum class Manner { Well, Badly, Late, Wildly, Timidly, Stubbornly };
constexpr std::string_view kManners[] = {"well", "badly", "late", "wildly", "timidly", "stubbornly"};

constexpr std::string_view kRecordKey = "RecordButton";

/// Buttons that are tapped whenever they are visible, in this order, with the seconds to wait afterwards.
constexpr std::pair<const char*, double> kKeys[] = {{"RightButton", 1},      {"FinishButton", 1}, {"EndGameButton", 1},
                                                    {"PlayRecordButton", 8}, {"RecordButton", 1}, {"NextButton", 1}};

/// A child who plays whatever is on the screen, with its fingers and its voice. A good one listens to the question and
/// makes no mistake; a bad one doesn't wait, begins each step with mistakes and taps everything twice.
/// A late one and a wild one play like the bad one, but at the beginning of each step the late one does nothing for a
/// while, and the wild one taps and drags at random. A timid one and a stubborn one listen, but make no right move
/// before it is shown. The timid one waits for that; the stubborn one meanwhile repeats a move without effect.
class Player : public Component {
 public:
  Manner manner = Manner::Well;
  std::string shots;  // the prefix for the names of screenshots; if empty, it takes none

  Routine PlayUntil(std::string goal) {
    const double began = Time::Real();
    joinedLate = Practising();
    while (!ObjectSearch::Seen(goal) || !PageChange::Running().empty()) {
      CountStars();
      if (!Practising() && ear.SomebodySpeaks()) lastIntroduction = Time::Real();
      if (PracticeActivity* now = Practising(); now && now != step.Get()) co_await Begin(now);
      if (Time::Real() > stepBegan + (NeedsTeaching() ? 6 : 1) * kPatience) {
        if (!shots.empty()) co_await PlayMoves(fmt::format("shot {}-stuck.png", shots));
        throw ScriptError(fmt::format("stuck in or after {}; the last move: {:.80} {}", name, lastMove, refusal));
      }
      const std::string move = PageChange::Running().empty() ? NextMove() : "";
      if (NeedsTeaching() && StepGoesOn() && !move.empty()) {
        co_await LearnAndTry(move);
      } else {
        co_await Try(move);
        if (!move.empty()) ear.ExpectQuestion();
      }
      co_await Seconds(kGlance);
    }
    CountStars();
    fmt::print("played {:.0f} s with {} moves\n", Time::Real() - began, moves);
  }

  void OnLateFrame() override { ear.Listen(moving); }

  /// Looks at the picture of the last frame: later in this one the finger is half-way to its next place.
  void OnFrame() override {
    if (manner == Manner::Well || manner == Manner::Badly) return;
    eye.Look();
    lastSign = eye.SeesFinger() ? Time::Real() : std::max(lastSign, ear.LastAsked());
  }

 private:
  bool NeedsTeaching() const { return manner == Manner::Timidly || manner == Manner::Stubbornly; }
  bool Listens() const { return manner == Manner::Well || NeedsTeaching(); }
  bool StepGoesOn() const { return step && step->IsPractising(); }

  Routine Dream() {
    bool helped = false;
    while (StepGoesOn() && Time::Real() < stepBegan + kDreaming) {
      if (Time::Real() > stepBegan + kAsking) helped = helped || eye.SeesFinger() || ear.Silence() < kGlance;
      co_await Seconds(kGlance);
    }
    if (StepGoesOn() && !helped) log::Warning("{} leaves a waiting child without help", name);
  }

  Routine Romp() {
    while (StepGoesOn() && Time::Real() < stepBegan + kRomping) co_await Try(hands.NextMoves(false, "BackButton"));
  }

  /// Waits until the move is shown, and then makes it as shown.
  Routine LearnAndTry(std::string move) {
    if (std::exchange(isNewTurn, false)) turnBegan = lastSign = Time::Real();
    const bool speaks = SolveSpeaking().has_value();
    // Speaking can't be shown, but the game must react to a wrong answer and to silence.
    while (!eye.Shown() && !(speaks && Time::Real() - ear.Silence() > turnBegan)) {
      const bool isAlone = Time::Real() > lastSign + kAlone;
      if (isAlone || Time::Real() > turnBegan + kUntaught) {
        log::Error("{}: a child should {}, and {}", name, Brief(move), isAlone ? "is left alone" : "isn't shown how");
        if (!shots.empty()) co_await Try(fmt::format("shot \"{}-{:02}-alone.png\"", shots, shotCount));
        break;
      }
      const bool triesOn = manner == Manner::Stubbornly && !eye.SeesFinger();
      if (triesOn) co_await Try(FruitlessMove());
      co_await Seconds(triesOn ? kAgain : kGlance);
      if (!StepGoesOn()) co_return BeginTurn();
      if (speaks == SolveSpeaking().has_value()) continue;
      lastSign = lastKnown = Time::Real();  // the game has continued by itself, and expects another move
      co_return;
    }
    co_await Try(eye.Follow(move));
    lastKnown = Time::Real();
    BeginTurn();
  }

  void BeginTurn() {
    isNewTurn = true;
    eye.Forget();
    ear.ExpectQuestion();
  }

  Routine Begin(Ref<PracticeActivity> activity) {
    step = activity;
    name = step->Module() ? step->Module()->name : step->Object().Name();
    stepBegan = Time::Real();
    mistakesLeft = Listens() ? 0 : 3;
    tried = false;
    BeginTurn();
    ear.step = name;
    ear.isPatient = Listens() && manner != Manner::Stubbornly;
    fmt::print("step {}\n", name);
    if (manner == Manner::Late) co_await Dream();
    if (manner == Manner::Wildly) co_await Romp();
    lastKnown = Time::Real();
    if (!Listens()) co_return;
    // some activities ask their question before they accept input
    bool heard = stepBegan < lastIntroduction + 2 * kGlance;
    while (!heard && !(heard = ear.SomebodySpeaks()) && Time::Real() < stepBegan + kListening && !SolveSpeaking())
      co_await Seconds(0.1);
    if (!heard && step != joinedLate) log::Warning("{} is silent: nobody says what to do", name);
    co_await Seconds(1);
    if (!shots.empty()) co_await Try(fmt::format("shot \"{}-{:02}-{}.png\"", shots, ++shotCount, name));
  }

  std::string NextMove() {
    const std::string known = KnownMove();
    if (!known.empty() || (ear.SomebodySpeaks() && !tried)) lastKnown = Time::Real();
    if (!known.empty() || !Practising() || Time::Real() < lastKnown + kPerplexed) return known;
    if (!std::exchange(tried, true)) log::Warning("{} is played by trial: no solver knows its kind", name);
    return TryAnything(dice);
  }

  std::string KnownMove() {
    if (const auto speech = SolveSpeaking()) {
      // If the microphone is still on after an answer, the stop button must be tapped.
      if (std::exchange(spoke, !spoke) && ObjectSearch::Seen("StopButton")) return "tap StopButton";
      return Choose(*speech) + "\nwait 0.5";
    }
    spoke = false;
    if (Listens() && ear.Silence() < kBreath) return "";
    const auto game = Practising() ? SolveGame() : std::nullopt;
    for (const auto& [key, seconds] : kKeys) {
      // this button is visible before the question is asked
      if (Listens() && !Practising() && key == kRecordKey) continue;
      if (ObjectSearch::Seen(key))
        return fmt::format("wait 0.5\n{}\nwait {}", Choose({fmt::format("tap {}", key)}), seconds);
    }
    return game ? Choose(*game) : "";
  }

  std::string Choose(const Moves& moves) {
    const bool errs = mistakesLeft > 0 && !moves.wrong.empty();
    mistakesLeft -= errs;
    const std::string& move = errs ? moves.wrong : moves.right;
    const bool isTap = move.starts_with("tap") && move.find('\n') == std::string::npos;
    return !Listens() && isTap ? move + "\n" + move : move;
  }

  /// Makes a move. Ignores errors, because the screen may have changed since the move was chosen.
  Routine Try(std::string move) {
    if (move.empty()) co_return;
    lastMove = Brief(move);
    refusal.clear();
    moving = !move.starts_with("shot");
    // some moves begin with a pause and a button, which don't count
    const bool plays = moving && StepGoesOn() && !move.starts_with("wait");
    try {
      co_await PlayMoves(move);
      moves += plays;
    } catch (const ScriptError& error) {
      refusal = error.what();
    }
    moving = false;
  }

  void CountStars() {
    const RewardSystem& system = RewardSystem::Instance();
    if (std::exchange(rewards, system.RewardCount()) == system.RewardCount()) return;
    const int stars = system.LastReward()->starNum;
    fmt::print("stars {}\n", stars);
    if (manner == Manner::Well && !tried && stars != 3)
      log::Error("{} was played without a mistake, and gave {} stars", name, stars);
  }

  Ref<PracticeActivity> step, joinedLate;  // joinedLate was already running at the start, so its question may be over
  std::string name = "the start", lastMove, refusal;
  double stepBegan = Time::Real(), lastKnown = 0, lastIntroduction = 0;
  int mistakesLeft = 0, moves = 0, shotCount = 0, rewards = RewardSystem::Instance().RewardCount();
  double turnBegan = 0, lastSign = 0;  // for a child that needs teaching: since its last right move
  bool spoke = false, tried = false, moving = false, isNewTurn = true;
  Ear ear;
  Eye eye;
  std::mt19937 dice;
  Hands hands{static_cast<unsigned>(Time::Real())};  // another seed for each run
};

Routine Solve(ScriptLine line) {
  const auto manner = std::ranges::find(kManners, line.Text(0));
  if (manner == std::end(kManners)) throw ScriptError(fmt::format("expected {}", fmt::join(kManners, ", ")));
  Player& player = World::Get().Persistent<Player>("Player");
  player.manner = static_cast<Manner>(manner - kManners);
  if (line.Has(2)) player.shots = line.Text(2);
  co_await player.PlayUntil(line.Text(1));
  player.Object().Destroy();
}

Routine Census(ScriptLine) {
  Resources::UnloadUnused();
  std::map<std::string, int> objects;  // how many objects there are, by path
  for (const Scene* scene : World::Get().scenes.All()) {
    for (SceneObject* top : scene->Objects()) top->ForEach([&](SceneObject& object) { ++objects[object.Path()]; });
  }
  const auto heap = mallinfo2();
  fmt::print("census {} kB\n", (heap.uordblks + heap.hblkhd) / 1000);
  for (const auto& [path, count] : objects) fmt::print("  {} {}\n", count, path);
  co_return;
}

Routine Slow(ScriptLine line) {
  WebClient::Get().TestFaults() = {{.delay = line.Number(0)}};
  co_return;
}

}  // namespace

void AddPlayerCommands() {
  ScriptCommands::Add(
      {"solve", "HOW OBJECT [SHOTS]",
       "plays all activities until it is on the screen: well, badly, late, wildly, timidly or stubbornly", Solve});
  ScriptCommands::Add({"census", "", "prints the memory and the number of objects in use", Census});
  ScriptCommands::Add({"slow", "SECONDS", "from now on each request takes SECONDS", Slow});
}

}  // namespace Inkleaf
