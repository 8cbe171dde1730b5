#include "engine/sound/Speaker.h"

#include "engine/base/Log.h"
#include "engine/run/Application.h"
#include "engine/scene/Time.h"
#include "engine/sound/SpeakerWorker.h"
#include "engine/sound/WavWriter.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>
#include <sys/mman.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdlib>
#include <future>

namespace engine {
namespace {

constexpr int kRate = 44100;

void SayNothing(const char*, int, const char*, int, const char*, ...) {}

/// Tells the desktop the application's name, and lets the user move its sound to another output.
void Introduce() {
  const std::string properties =
      fmt::format("application.name='{0}' application.icon_name='{0}'", Application::ProductName());
  setenv("PULSE_PROP_OVERRIDE", properties.c_str(), false);
  setenv("ALSOFT_LOGLEVEL", "0", false);  // otherwise it would log an error at each search for a sound card
  // ALSA would do the same, and has no setting for it.
  using Complain = void (*)(const char*, int, const char*, int, const char*, ...);
  if (void* alsa = dlopen("libasound.so.2", RTLD_NOW)) {
    const auto set = reinterpret_cast<int (*)(Complain)>(dlsym(alsa, "snd_lib_error_set_handler"));
    if (set) set(SayNothing);
  }
  if (std::getenv("ALSOFT_CONF")) return;
  constexpr std::string_view settings = "[pulse]\nallow-moves = true\n";
  const int file = memfd_create("openal", MFD_CLOEXEC);  // OpenAL takes this setting from a file only
  if (write(file, settings.data(), settings.size()) > 0) {
    setenv("ALSOFT_CONF", fmt::format("/proc/self/fd/{}", file).c_str(), false);
  }
}

}  // namespace

struct Speaker::Output {
  struct Heard {
    std::shared_ptr<SpeakerSource> source;
    enum { Playing, RunningOut, Stopped } state = Playing;
  };

  ALCdevice* device;
  ALCcontext* context;
  std::unique_ptr<WavWriter> file;
  double due = 0;  // sound frames that are still to be written
  std::vector<Heard> heard;
  std::unique_ptr<SpeakerWorker> worker;

  Output(ALCdevice* device, std::span<const ALCint> attributes)
      : device(device), context(alcCreateContext(device, attributes.data())) {
    alcMakeContextCurrent(context);
  }
  bool IsConnected() const {
    ALCint connected = ALC_TRUE;
    alcGetIntegerv(device, ALC_CONNECTED, 1, &connected);
    return connected;
  }
  ~Output() {
    if (file) FinishFile();
    heard.clear();
    worker.reset();
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
  }

  void FinishFile() {
    try {
      file->Finish();
    } catch (const std::exception& error) {
      log::Error("{}", error.what());
    }
  }
};

/// Searches for a sound card, on another thread because that may take long, and at increasing intervals.
class Speaker::Search {
 public:
  /// Returns null until a sound card is found.
  std::unique_ptr<Output> TryOpen() {
    if (!asked.valid()) {
      if (Time::Steady() < next) return nullptr;
      asked = std::async(std::launch::async, [] { return alcOpenDevice(nullptr); });
    }
    if (asked.wait_for(std::chrono::seconds(0)) != std::future_status::ready) return nullptr;
    ALCdevice* device = asked.get();
    next = Time::Steady() + pause;
    if (!device && pause == kFirstPause) log::Message("There is no sound card: sounds play unheard until one comes");
    pause = device ? kFirstPause : std::min(2 * pause, kLongestPause);
    if (!device) return nullptr;
    auto output = std::make_unique<Output>(device, std::array{ALC_HRTF_SOFT, ALC_FALSE, 0});
    output->worker = std::make_unique<SpeakerWorker>(true);
    return output;
  }

 private:
  static constexpr double kFirstPause = 1, kLongestPause = 8;  // short enough for new headphones to work soon
  std::future<ALCdevice*> asked;
  double next = 0, pause = kFirstPause;
};

Speaker::Speaker(std::unique_ptr<Output> made) : output(std::move(made)) {}
Speaker::~Speaker() = default;

std::unique_ptr<Speaker> Speaker::Open() {
  Introduce();
  std::unique_ptr<Speaker> speaker(new Speaker(nullptr));
  speaker->search = std::make_unique<Search>();
  speaker->KeepConnected();
  return speaker;
}

void Speaker::KeepConnected() {
  if (!search || (output && output->IsConnected())) return;
  if (output) log::Message("The sound card is gone");
  output.reset();
  output = search->TryOpen();
  if (output && paused) alcDevicePauseSOFT(output->device);
}

std::unique_ptr<Speaker> Speaker::IntoFile(const std::filesystem::path& wav) {
  auto file = std::make_unique<WavWriter>(wav, kRate, 2);
  const std::array attributes{ALC_FORMAT_CHANNELS_SOFT,
                              ALC_STEREO_SOFT,
                              ALC_FORMAT_TYPE_SOFT,
                              ALC_FLOAT_SOFT,
                              ALC_FREQUENCY,
                              kRate,
                              ALC_HRTF_SOFT,
                              ALC_FALSE,
                              0};
  auto output = std::make_unique<Output>(alcLoopbackOpenDeviceSOFT(nullptr), attributes);
  output->file = std::move(file);
  output->worker = std::make_unique<SpeakerWorker>(false);
  return std::unique_ptr<Speaker>(new Speaker(std::move(output)));
}

void Speaker::Play(std::span<const Sounding> voices) {
  KeepConnected();
  if (!output) return;  // sounds that still play when one is found continue from there
  auto& heard = output->heard;
  // A stopped source was silenced in the last frame. Destroying it earlier would cause a click.
  std::erase_if(heard, [](const Output::Heard& h) {
    return h.state == h.Stopped || (h.state == h.RunningOut && h.source->HasRunOut());
  });

  std::vector<Output::Heard> started;
  std::vector<bool> wanted(heard.size());
  for (const Sounding& voice : voices) {
    const auto known = std::ranges::find(heard, voice.take, [](const auto& h) { return h.source->take; });
    if (known == heard.end()) {
      started.push_back({std::make_shared<SpeakerSource>(voice)});
      output->worker->Add(started.back().source);
    } else {
      known->source->Update(voice);
      wanted[static_cast<std::size_t>(known - heard.begin())] = true;
    }
  }
  for (std::size_t i = 0; i < heard.size(); ++i) {
    if (wanted[i] || heard[i].state != Output::Heard::Playing) continue;
    heard[i].source->Silence();
    heard[i].state = Output::Heard::Stopped;
  }
  heard.insert(heard.end(), started.begin(), started.end());
}

void Speaker::LetRunOut(std::uint64_t take) {
  if (!output) return;
  for (auto& h : output->heard) {
    if (h.source->take != take) continue;
    h.source->RunOut();
    h.state = h.RunningOut;
  }
}

void Speaker::Step(double seconds) {
  if (!output || !output->file) return;  // a sound card has its own clock
  std::array<float, 2 * kRate / 20> samples;
  for (output->due += seconds * kRate; output->due >= 1;) {
    const auto frames = std::min<std::size_t>(static_cast<std::size_t>(output->due), samples.size() / 2);
    output->worker->Round();
    alcRenderSamplesSOFT(output->device, samples.data(), static_cast<ALCsizei>(frames));
    output->file->Write(std::span(samples).first(2 * frames));
    output->due -= static_cast<double>(frames);
  }
}

void Speaker::SetPaused(bool pause) {
  paused = pause;
  if (output && !output->file) paused ? alcDevicePauseSOFT(output->device) : alcDeviceResumeSOFT(output->device);
}

}  // namespace engine
