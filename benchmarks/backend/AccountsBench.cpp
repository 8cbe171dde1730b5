/*
 * Starts a backend process, fills it with families through its control calls and then times
 * requests as a client would send them. One benchmark asks whether a signed call slows down as the
 * store grows; the other whether an upload has to queue behind costly sign-ins. Both take their
 * families from NewFamily, whose numbers become the names and, for the sign-ins, part of the key.
 * A request that is refused ends the benchmark with an error, since a quick refusal would look
 * like a good time.
 */
#include "support/BackendCaller.h"

#include <benchmark/benchmark.h>

#include <atomic>
#include <chrono>
#include <thread>

using boost::json::value;

namespace {

/// Makes a family, which has one result.
std::pair<Caller, Results> NewFamily(BackendProcess& backend, httplib::Client& client, int number) {
  // The answer carries what later calls need: the token that goes into the caller's headers, and
  // the ids of the profile and its first data entry, which the results are made out to.
  const auto made =
      client.Post("/control/family", fmt::format(R"({{"name": "family{}", "age": 4}})", number), "application/json");
  const value family = Json(made);
  const value& profile = family.at("profile");
  Caller caller{backend.Address(), family.at("token").as_string().c_str()};
  Results results{profile.at("id").as_string().c_str(), profile.at("kidProfileDatas").at(0).at("id").as_int64()};
  client.Post("/s/zmf/post", caller.Headers(), serialize(results.Exercise()), "application/json");
  return {caller, results};
}

/// A child's result is sent, and its progress asked for, while so many families are in the store. With 10,000 it may
/// take 1.5 times as long as with ten.
void SignedCall(benchmark::State& state) {
  BackendProcess backend;
  httplib::Client client = ClientOf(backend.Address());
  // One connection serves the whole run, and small packets go out at once, so neither connecting
  // nor the wait of Nagle's algorithm is in the figures.
  client.set_keep_alive(true);
  client.set_tcp_nodelay(true);
  const auto [caller, results] = NewFamily(backend, client, 0);
  // Starts at 1 because family 0 is already made: Arg(10) adds families 1 to 9 and has ten in the
  // store.
  for (int family = 1; family < state.range(0); ++family) NewFamily(backend, client, family);
  const std::string result = serialize(results.Exercise());
  const std::string question = serialize(results.Envelope(8, {{"courseId", "L03W00C1"}}));
  for (auto _ : state) {
    const auto sent = client.Post("/s/zmf/post", caller.Headers(), result, "application/json");
    const auto asked = client.Post("/s/zmf/get", caller.Headers(), question, "application/json");
    if (CodeOf(sent) != 0 || CodeOf(asked) != 0) return state.SkipWithError("refused");
  }
}
BENCHMARK(SignedCall)->Arg(10)->Arg(10'000)->UseRealTime()->Unit(benchmark::kMicrosecond);

/// A recording is uploaded while twenty other families sign in with their passwords. It may wait for no longer than one
/// of these takes by itself, `signIn`.
void UploadDuringTwentySignIns(benchmark::State& state) {
  BackendProcess backend;
  httplib::Client client = ClientOf(backend.Address());
  const auto [uploader, results] = NewFamily(backend, client, 0);
  const auto signIn = [&](int number) {
    Caller caller{backend.Address()};
    const value who = {{"key", fmt::format("family{}@family.example", number)}, {"password", "garden123"}};
    return CodeOf(caller.Post("/account/login", who)) == 0;
  };
  for (int number = 1; number <= 20; ++number) {
    NewFamily(backend, client, number);
    // The sign-ins below use this password, so it has to be set for families 1 to 20 first. The
    // uploader is family 0 and never signs in here.
    backend.Control("POST", "password", fmt::format(R"({{"name": "family{}", "password": "garden123"}})", number));
  }
  const auto start = std::chrono::steady_clock::now();
  // Timed while nothing else is asked of the backend. This is the yardstick for the upload's time.
  if (!signIn(1)) return state.SkipWithError("not signed in");
  state.counters["signIn"] =
      std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();

  const std::string voice(50'000, 'v');
  for (auto _ : state) {
    state.PauseTiming();
    std::vector<std::jthread> parents;
    std::atomic<int> signedIn = 0;
    // The number is captured by value, as the loop changes it while the threads run. A sign-in
    // that is refused adds 0.
    for (int number = 1; number <= 20; ++number) parents.emplace_back([&, number] { signedIn += signIn(number); });
    // Gives the sign-ins time to reach the backend, so that the upload arrives in their midst and
    // not ahead of them.
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    state.ResumeTiming();
    const bool isUploaded = CodeOf(uploader.Upload(voice)) == 0;
    state.PauseTiming();
    // If all twenty are through by now, nothing shows that the upload had to compete, and its time
    // would prove nothing.
    if (!isUploaded || signedIn == 20) return state.SkipWithError("no upload among the sign-ins");
    // Destroying a jthread joins it, so the next round starts with no sign-in left over. The clock
    // stands still meanwhile.
    parents.clear();
    state.ResumeTiming();
  }
}
BENCHMARK(UploadDuringTwentySignIns)->Iterations(5)->UseRealTime()->Unit(benchmark::kMillisecond);

}  // namespace
