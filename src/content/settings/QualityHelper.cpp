/*
 * Rates the device by shader level, processor count and clock rate, and keeps the resulting level
 * in the World. SelectQuality runs the rating and stores it; DeviceQuality translates the stored
 * level into a coarser class.
 */
#include "content/settings/QualityHelper.h"

#include "common/log/ZMLogger.h"
#include "engine/fields/Enum.h"
#include "engine/scene/World.h"

#include <fstream>
#include <thread>

namespace Inkleaf {
namespace {

struct Chosen {
  QualityLevels level = QualityLevels::AndroidHigh;
};
QualityLevels& Level() { return engine::World::Get().Part<Chosen>().level; }

void Log(std::string_view message) { ZMLogger::Log("QualityHelper", message); }

}  // namespace

QualityHelper::Hardware QualityHelper::Hardware::OfDevice() {
  constexpr int kUsualMegahertz = 2000;  // used for virtual machines, which don't report it
  int kilohertz = 0;
  std::ifstream("/sys/devices/system/cpu/cpu0/cpufreq/cpuinfo_max_freq") >> kilohertz;
  // The file gives kilohertz: 2400000 becomes 2400. If it can't be read, the variable stays 0 and
  // the usual value is used.
  return {.processors = static_cast<int>(std::thread::hardware_concurrency()),
          .megahertz = kilohertz > 0 ? kilohertz / 1000 : kUsualMegahertz};
}

void QualityHelper::SelectQuality() {
  SetDeviceQuality(PickQualityForAndroid());
  Log(engine::EnumName(DeviceQuality()) + " has been selected for the device.");
}

QualityLevels QualityHelper::PickQualityForAndroid(const Hardware& hardware) {
  Log(fmt::format("Android Level Check - Shader level: {}", hardware.shaderLevel));
  if (hardware.shaderLevel < 30) return QualityLevels::AndroidLow;
  // Four processors at 1500 MHz give 6000, which is AndroidLow; two at 1200 give 2400, which is
  // AndroidLowest. An unknown processor count is 0 and also ends at AndroidLowest.
  const int value = hardware.processors * hardware.megahertz;
  Log(fmt::format("Android Level Check - Processor Value: {}", value));
  if (value < 2500) return QualityLevels::AndroidLowest;
  return value < 6500 ? QualityLevels::AndroidLow : QualityLevels::AndroidHigh;
}

void QualityHelper::SetDeviceQuality(QualityLevels qualityLevel) {
  // Values outside the range are ignored, as DeviceQuality uses the level as an index without a
  // check.
  if (qualityLevel >= QualityLevels::iOSDefault && qualityLevel <= QualityLevels::IOSLow) Level() = qualityLevel;
}

QualityLevels QualityHelper::GetCurrentQualityLevel() { return Level(); }

DeviceQualities QualityHelper::DeviceQuality() {
  using enum DeviceQualities;
  // Follows the numbers of the QualityLevels enumerators: 1 gives Lowest, 2 gives Low.
  constexpr DeviceQualities kOfLevel[] = {High, Lowest, Low, High, Lowest};
  return kOfLevel[static_cast<int>(Level())];
}

}  // namespace Inkleaf
