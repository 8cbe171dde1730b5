#pragma once

#include "engine/base/Event.h"
#include "engine/fields/Describe.h"
#include "engine/film/FilmInfo.h"
#include "engine/scene/Looks.h"
#include "engine/scene/World.h"
#include "engine/sound/Voice.h"

#include <limits>
#include <optional>

namespace engine {

class Film;
class SoundStream;
class Texture;

/// The events of a VideoPlayer. They are raised between frames, never inside a call.
enum class VideoEvent {
  MetaDataReady,    // length, size and frame rate are known
  ReadyToPlay,      // the first picture is shown
  Started,          // playback begins for the first time, or again after the end
  FinishedPlaying,  // never while it loops
  Looped,
  FinishedSeeking,
  Stalled,  // it waits for the network
  Unstalled,
  FrameDropped,
  Closing,  // after Close; when another film is opened, the old one raises no more events
  Error,
};

/// Plays a film by the game's clock, on the Image or Picture of the same object, with its sound in the mixer. The
/// previous picture stays until the film's first one is ready.
///
///     { "Image": {}, "VideoPlayer": { "path": "films/intro.mp4", "playOnStart": true } }
class VideoPlayer : public Component {
 public:
  enum class Format { Automatic, Hls };
  /// A part of the world, for runs that play a slow network in game time.
  struct TestFaults {
    int mostLines = std::numeric_limits<int>::max();  // films with more lines always arrive too late
  };

  std::string path;  // an http or https address, a file's whole path, or one below assets/
  bool playOnStart = false;
  bool loop = false;
  float speed = 1;  // the sound's pitch goes with it
  float volume = 1;
  bool mute = false;
  Ref<ShowsPicture> display;  // default: the one on its own object

  Event<VideoPlayer&, VideoEvent> onEvent;
  Event<VideoPlayer&> onPicture;  // a new picture is shown

  ~VideoPlayer() override;

  /// Loads the decoders on a worker. Otherwise the first film of a run waits a quarter of a second for them.
  static void WarmUp();

  /// An adaptive stream begins in its best quality, and goes on in the next lower one each time it stalls. After some
  /// time without stalls it changes back to the next higher one, without a visible break. If the connection to a film
  /// breaks, it retries for a while.
  void Open(std::string pathToOpen, bool autoPlay, Format format = Format::Automatic);
  /// Opens `path`, unless it is open.
  void Prepare();
  void Close();

  /// Plays as soon as the film is ready. After its end it starts from the beginning.
  void Play();
  void Pause();
  /// Pauses at the beginning.
  void Stop();
  /// Seeks to the exact picture; times outside the film are limited to it. May be called before the film is prepared.
  void Seek(double seconds);
  void Rewind() { Seek(0); }

  /// True also while it seeks or stalls.
  bool IsPlaying() const { return prepared && wantsToPlay; }
  bool IsFinished() const { return finished; }
  /// The reason for the last Error event.
  const std::string& ErrorText() const { return error; }

  // These values are 0 until the film's metadata is loaded.
  double PlaybackTime() const { return time; }  // seconds
  double Duration() const { return info ? info->duration : 0; }
  double FrameRate() const { return info ? info->frameRate : 0; }
  glm::ivec2 Size() const { return info ? info->size : glm::ivec2(0); }
  /// How much of the film has been read, from 0 to 1.
  float BufferingProgress() const;

  /// The current picture; null before the first one. The film overwrites it, so copy it to keep it.
  std::shared_ptr<const Texture> CurrentPicture() const { return texture; }
  /// Reads the picture at any moment of `path`, independently of playback. Null if that fails.
  void TakeStill(double seconds, Callback<std::shared_ptr<Texture>> taken) const;

  void OnStarted() override;
  void OnFrame() override;
  void OnDisabled() override { Sound(false); }
  void OnDestroyed() override { Release(); }

 private:
  FilmSource Source(int inQuality) const;
  void Release();
  void Fail(std::string why);
  /// Called between frames: takes over the results of the film's threads and raises the events.
  void Listen();
  void Follow();
  void Advance(double seconds);
  void Stall();
  void BreakOff(const std::string& why);
  void Reopen();
  void TryBetterQuality(double played);
  int ShowPicture();
  void Sound(bool on);

  std::shared_ptr<Film> film;
  std::optional<FilmInfo> info;
  Format format = Format::Automatic;
  int quality = 0;
  double time = 0, waited = 0;
  std::shared_ptr<Film> better;  // the next higher quality, read ahead from `betterFrom` on
  double betterFrom = 0, calm = 0;
  int setbacks = 0;  // how often a quality was too high: each time it waits longer before it tries a higher one
  double brokeAt = -1, untilRetry = 0;
  int retries = 0;  // at that place
  bool wantsToPlay = false, prepared = false, started = false, finished = false, stalled = false;
  bool arrived = false;  // the picture of the last seek is shown
  bool tellsArrival = false, listens = false, newPicture = false;
  std::string error;
  std::vector<VideoEvent> news;
  std::optional<World::Pending> pending;

  std::shared_ptr<Texture> texture;
  std::optional<Voice> voice;
  std::shared_ptr<SoundStream> sound;
};
ENGINE_DESCRIBE(VideoPlayer, (Component),
                (path, playOnStart, loop, speed, volume, mute, display, Prepare, Close, Play, Pause, Stop, Seek))

}  // namespace engine
