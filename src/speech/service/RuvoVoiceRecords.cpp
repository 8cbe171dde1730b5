#include "speech/service/RuvoVoiceRecords.h"

#include "engine/fields/RecordText.h"

ENGINE_RECORD(ZM::RuvoVoice::RuvoVoiceAndroidInput)
ENGINE_RECORD(ZM::RuvoVoice::RuvoVoiceAndroidResultsContainer)
