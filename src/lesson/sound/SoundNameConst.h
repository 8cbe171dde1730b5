#pragma once

namespace ZM::LK::Core {

namespace MusicName {
inline constexpr const char* BGM_None = "";
inline constexpr const char* BGM_MainHub = "BGM_MainHub";
}  // namespace MusicName

/// The names of sounds that many lessons share, as in the lists of assets/templates/sounds/.
namespace SoundNameConst {
inline constexpr const char* ButtonClick = "LK_SFX_Click01";
inline constexpr const char* BackButtonClick = "LK_SFX_Click02";
inline constexpr const char* ContentInOutSound = "LK_SFX_(onomatopoeia)Huu";
inline constexpr const char* AttachCorrect = "LK_SFX_Right01";
inline constexpr const char* AttachWrong = "LK_SFX_Wrong01";
inline constexpr const char* AttachDragStart = "LK_SFX_PickUp";
inline constexpr const char* MultipleChoiceCorrect = "LK_SFX_Right01";
inline constexpr const char* MultipleChoiceWrong = "LK_SFX_Wrong02";
inline constexpr const char* JudgementCorrect = "LK_SFX_Right01";
inline constexpr const char* JudgementWrong = "LK_SFX_Wrong02";
inline constexpr const char* ButtonAppear = "LK_SFX_Appear";
inline constexpr const char* JigsawDragStart = "LK_SFX_PickUp";
inline constexpr const char* JigsawJumpBack = "LK_SFX_Drop02";
inline constexpr const char* JigsawFallBack = "LK_SFX_Drop02";
inline constexpr const char* JigsawCheck = "LK_SFX_PourSprinkle";
inline constexpr const char* JigsawCorrect = "LK_SFX_Right02";
inline constexpr const char* TangramCorrect = "LK_SFX_Right02";
inline constexpr const char* JigsawWrong = "LK_SFX_Wrong02";
inline constexpr const char* RewardStart = "LK_SFX_Reward01";
inline constexpr const char* RewardStarFly = "LK_SFX_ArcadeCoinLever";
inline constexpr const char* RewardFirework = "LK_SFX_MagicAppear01";
inline constexpr const char* EndingSessionStart = "LK_SFX_Reward01";
inline constexpr const char* EndingSessionShowMedal = "LK_SFX_Sparkle";
inline constexpr const char* Record_Bell_Ding = "Record_Bell_Ding";
inline constexpr const char* Record_RetrySound = "你确定吗？再想一想吧_Zumoko";
inline constexpr const char* RecordEnd = "RecordEnd";
inline constexpr const char* ClockBell = "ClockBell";
inline constexpr const char* RecordHintSound = "RecordHintSound";
inline constexpr const char* DragMoveHintSound = "DragMoveHintSound";
inline constexpr const char* TapGameHintSound = "TapGameHintSound";
inline constexpr const char* TurnTableGameHintSound = "TurnTableGameHintSound";
inline constexpr const char* PaintingGameHintSound = "";
inline constexpr const char* ActivityCorrectSound = "ActivityCorrectSound";
inline constexpr const char* ActivityFinish = "ActivityFinish";
inline constexpr const char* S1LessonMainPageViewBGM = "古风轻快BGM_课程列表页面";
inline constexpr const char* S1LessonMainPageViewSemesterChange = "级别切换树叶音效";
inline constexpr const char* FinishMainPageBGM = "环节切换过场";
inline constexpr const char* FinishMainPageSound = "诶_环节切换FENNO语音";
inline constexpr const char* HotUpdateOpenDoor = "木门开启_热更新";
}  // namespace SoundNameConst

}  // namespace ZM::LK::Core
