/*
 * Two sets of names select how an answer is scored. GetStarNum looks for a rule under the
 * StarCallback first, and turns to the StarCallback2 only if the first name has none. A new name
 * needs a number here, an entry in the matching ENGINE_DESCRIBE_ENUM list below and a rule in
 * VoiceStar.cpp; without a rule it gives 3 stars.
 */
#pragma once

#include "engine/fields/Describe.h"

// The names with which a lesson selects its rule for stars. Never change the numbers, because lessons may contain them.

namespace Inkleaf::VoiceStar {

// clang-format off
enum class StarCallback {
  // UseStarCallback2 has no rule of its own, which is what sends GetStarNum on to the second name.
  // All others in this enum have one, so the second name is ignored for them.
  UseStarCallback2 = 0, W1D1VideoQ1 = 1, W1D1VideoQ3 = 2, W2D1VideoQ1 = 3, W2D1VideoQ3 = 4, W2D1VideoQ4 = 5,
  W2D1VideoQ5 = 6, W1D1DragTalk = 7, W1D1Voice = 8, W1D2Painting = 9, W1D2Voice = 10, W1D3Voice = 11, W1D4Voice = 12,
  W1D5Picture1 = 13, W1D5Picture2 = 14, W1D5Picture3 = 15, W1D5Picture4 = 16, W1D5Voice1 = 17, W1D5Voice2 = 18,
  W1D5Voice3 = 19, W1D5Voice4 = 20, W3D1DragTalk1 = 21, W3D1DragTalk2 = 22, W3D1Voice1 = 23, W3D1Voice2 = 24,
  W3D1Voice3 = 25, W3D2Painting = 26, W3D2Voice1 = 27, W3D2Voice2 = 28, W3D3Voice = 29, W3D4Voice1 = 30,
  W3D4Voice2 = 31, W3D4Voice3 = 32, W3D5Picture1 = 33, W3D5Picture2 = 34, W3D5Picture3 = 35, W3D5Picture4 = 36,
  W3D5Picture5 = 37, W3D5Voice1 = 38, W3D5Voice2 = 39
};
// The numbers are neither sorted nor without gaps: 101 stands between 1 and 2, and 12 and 17
// aren't used. Check the whole list before choosing a number for a new name.
enum class StarCallback2 {
  // Default has no rule, so together with UseStarCallback2 it gives 3 stars for any answer.
  Default = 0, W2D3VideoQ2 = 1, W3D1VideoQ3 = 101, W3D2VideoQ3 = 2, W3D3VideoQ1 = 3, W3D3VideoQ2 = 4, W3D2LookTalk2 = 6,
  // The rules of the General names score the step's own keywords instead of fixed ones. Those with
  // OpenVoice, and GeneralLookTalkMin1, give at least one star; those with VideoVoice, and
  // GeneralLookTalk, can give none.
  GeneralOpenVoice = 7, GeneralOpenVoiceTime3 = 10, GeneralOpenVoiceTime2p5 = 702, GeneralOpenVoiceTime1 = 11,
  GeneralOpenVoiceOnlyKeywords = 701, GeneralLookTalk = 5, GeneralLookTalkMin1 = 9, GeneralVideoVoice = 8,
  GeneralVideoVoiceTime3 = 801, GeneralVideoVoiceOnlyKeywords = 1000, W5D1_Interaction_1 = 13, W5D1_Interaction_2 = 14,
  W5D2_Interaction_1 = 15, W5D2_Practice_LookTalk_3 = 16, W3D2_Practice_LookTalk_1 = 18, W3D2_Practice_LookTalk_3 = 19,
  W6D1_Practice_LookTalk_1 = 21, W6D1_Practice_LookTalk_3 = 22, W7D1_Interaction_1 = 24, W7D1_Interaction_2 = 25,
  W7D1_Interaction_3 = 1024, W7D2_Interaction_2 = 26, W8D1_Interaction_2 = 28, W8D1_Interaction_3 = 29,
  W8D1_Practice_DragTalk_2 = 30, W8D1_Practice_DragTalk_4 = 31, W8D2_Practice_LookTalk_2 = 32,
  W8D2_Practice_Painting = 33, W8D3_Interaction_2 = 1033, W8D5_Practice_PictureTalk_1 = 34,
  W8D5_Practice_PictureTalk_2 = 35, W8D5_Practice_PictureTalk_3 = 36, W8D5_Practice_Voice_1 = 37
};
// clang-format on
ENGINE_DESCRIBE_ENUM(StarCallback, UseStarCallback2, W1D1VideoQ1, W1D1VideoQ3, W2D1VideoQ1, W2D1VideoQ3, W2D1VideoQ4,
                     W2D1VideoQ5, W1D1DragTalk, W1D1Voice, W1D2Painting, W1D2Voice, W1D3Voice, W1D4Voice, W1D5Picture1,
                     W1D5Picture2, W1D5Picture3, W1D5Picture4, W1D5Voice1, W1D5Voice2, W1D5Voice3, W1D5Voice4,
                     W3D1DragTalk1, W3D1DragTalk2, W3D1Voice1, W3D1Voice2, W3D1Voice3, W3D2Painting, W3D2Voice1,
                     W3D2Voice2, W3D3Voice, W3D4Voice1, W3D4Voice2, W3D4Voice3, W3D5Picture1, W3D5Picture2,
                     W3D5Picture3, W3D5Picture4, W3D5Picture5, W3D5Voice1, W3D5Voice2)
ENGINE_DESCRIBE_ENUM(StarCallback2, Default, W2D3VideoQ2, W3D1VideoQ3, W3D2VideoQ3, W3D3VideoQ1, W3D3VideoQ2,
                     W3D2LookTalk2, GeneralOpenVoice, GeneralOpenVoiceTime3, GeneralOpenVoiceTime2p5,
                     GeneralOpenVoiceTime1, GeneralOpenVoiceOnlyKeywords, GeneralLookTalk, GeneralLookTalkMin1,
                     GeneralVideoVoice, GeneralVideoVoiceTime3, GeneralVideoVoiceOnlyKeywords, W5D1_Interaction_1,
                     W5D1_Interaction_2, W5D2_Interaction_1, W5D2_Practice_LookTalk_3, W3D2_Practice_LookTalk_1,
                     W3D2_Practice_LookTalk_3, W6D1_Practice_LookTalk_1, W6D1_Practice_LookTalk_3, W7D1_Interaction_1,
                     W7D1_Interaction_2, W7D1_Interaction_3, W7D2_Interaction_2, W8D1_Interaction_2, W8D1_Interaction_3,
                     W8D1_Practice_DragTalk_2, W8D1_Practice_DragTalk_4, W8D2_Practice_LookTalk_2,
                     W8D2_Practice_Painting, W8D3_Interaction_2, W8D5_Practice_PictureTalk_1,
                     W8D5_Practice_PictureTalk_2, W8D5_Practice_PictureTalk_3, W8D5_Practice_Voice_1)

}  // namespace Inkleaf::VoiceStar
