/*
 * Gives pictures a name at compile time, so a mistyped constant fails to compile, while a mistyped
 * string inside one shows up only when the picture is looked up at run time. A constant is just
 * two pointers to literals and loads nothing by itself. It turns into an IconPair where one is
 * expected, for instance as the argument of SetIconWithAtlasResourceMapping. The constants stand
 * in blocks, one for each atlas, and pictures of the same atlas share a single load.
 */
#pragma once

#include "Data/Table.h"

// The pictures that code names, each a sprite in an atlas.
namespace game::AtlasResourceMapping {

// Plain pointers keep it usable in constant expressions, but the text must outlive the Icon, as
// the literals below do. The braces fill it by position, atlas first, and as both members have the
// same type the compiler accepts them swapped.
struct Icon {
  const char *atlas, *sprite;
  // Not explicit, so that a constant can be passed directly where a const IconPair& is wanted.
  // Each conversion builds a new temporary, so a pointer to it must not be kept beyond the call.
  operator IconPair() const { return {atlas, sprite}; }
};

// With inline the whole program shares one object for each constant; without it each source file
// that includes the header would have its own.
inline constexpr Icon Paimingdi{"Atlas01", "paimingdi"};
inline constexpr Icon task_CountBg{"Atlas01", "task_CountBg"};
inline constexpr Icon quality_01{"Atlas01", "quality_01"};
inline constexpr Icon quality_02{"Atlas01", "quality_02"};
inline constexpr Icon quality_03{"Atlas01", "quality_03"};
inline constexpr Icon quality_04{"Atlas01", "quality_04"};
inline constexpr Icon quality_05{"Atlas01", "quality_05"};
inline constexpr Icon buji{"Atlas01", "buji"};
inline constexpr Icon general_Bg_01{"Atlas01", "general_Bg_01"};
inline constexpr Icon general_bg_lv{"Atlas01", "general_bg_lv"};
inline constexpr Icon general_bg_lan{"Atlas01", "general_bg_lan"};
inline constexpr Icon general_bg_zi{"Atlas01", "general_bg_zi"};
inline constexpr Icon general_bg_cheng{"Atlas01", "general_bg_cheng"};
inline constexpr Icon Sbg_1{"Atlas01", "Lv_Left"};
inline constexpr Icon Sbg_2{"Atlas01", "Lv_Left"};
inline constexpr Icon Sbg_3{"Atlas01", "Lan_Left"};
inline constexpr Icon Sbg_4{"Atlas01", "Zi_Left"};
inline constexpr Icon Sbg_5{"Atlas01", "Zi_Left"};
inline constexpr Icon coin{"Atlas01", "coin"};
inline constexpr Icon money{"Atlas01", "money"};
inline constexpr Icon soldier_card_bg_1{"Atlas01", "soldier_card_bg_1"};
inline constexpr Icon soldier_card_bg_2{"Atlas01", "soldier_card_bg_2"};
inline constexpr Icon soldier_card_bg_3{"Atlas01", "soldier_card_bg_3"};
inline constexpr Icon soldier_card_bg_4{"Atlas01", "soldier_card_bg_4"};
inline constexpr Icon soldier_card_bg_5{"Atlas01", "soldier_card_bg_5"};
inline constexpr Icon UK_flag{"Atlas01", "UK_flag"};
inline constexpr Icon SU_flag{"Atlas01", "SU_flag"};
inline constexpr Icon USA_flag{"Atlas01", "USA_flag"};
inline constexpr Icon Germany_flag{"Atlas01", "Germany_flag"};
inline constexpr Icon food{"Atlas01", "food"};
inline constexpr Icon fuel{"Atlas01", "fuel"};
inline constexpr Icon guaji2{"Atlas01", "guaji2"};
// Constant and sprite have different names here. The string decides which picture appears, so it
// can change only together with the atlas, the constant only together with its uses.
inline constexpr Icon EXP{"Atlas01", "Player_EXP"};
inline constexpr Icon BG_02{"Atlas01", "BG_02"};
inline constexpr Icon Team_Loot{"Atlas01", "Team_Loot"};
inline constexpr Icon Team_Unlock{"Atlas01", "Team_Unlock"};
inline constexpr Icon Team_Xuanzhong{"Atlas01", "Team_Xuanzhong"};
inline constexpr Icon Team{"Atlas01", "Team"};
inline constexpr Icon Bg_bai{"Atlas01", "Bg_bai"};
inline constexpr Icon Bg_cheng{"Atlas01", "Bg_cheng"};
inline constexpr Icon Bg_lan{"Atlas01", "Bg_lan"};
inline constexpr Icon Bg_lv{"Atlas01", "Bg_lv"};
inline constexpr Icon Bg_zi{"Atlas01", "Bg_zi"};
inline constexpr Icon Key{"Atlas01", "Key"};
// The sprite's name has a hyphen, which a C++ identifier can't have, so the constant needs a name
// of its own.
inline constexpr Icon Gift{"Atlas01", "libao-da"};
inline constexpr Icon EXP_Book{"Atlas01", "EXP_Book"};
inline constexpr Icon Chapter_Lock2{"Atlas01", "Chapter_Lock2"};

inline constexpr Icon RankTitle1{"Atlas03", "rankTitle1"};
inline constexpr Icon RankTitle2{"Atlas03", "rankTitle2"};
inline constexpr Icon RankTitle3{"Atlas03", "rankTitle3"};
inline constexpr Icon emo_BackOffForHelp{"Atlas03", "emo_BackOffForHelp"};
inline constexpr Icon emo_KillEnemy{"Atlas03", "emo_KillEnemy"};
inline constexpr Icon emo_BeHealed{"Atlas03", "emo_BeHealed"};
inline constexpr Icon emo_UnHealed{"Atlas03", "emo_UnHealed"};
inline constexpr Icon emo_PositiveBuff{"Atlas03", "emo_PositiveBuff"};
inline constexpr Icon emo_StandBy{"Atlas03", "emo_StandBy"};
inline constexpr Icon emo_dying{"Atlas03", "emo_dying"};
inline constexpr Icon fort2{"Atlas03", "fort2"};
inline constexpr Icon fort1{"Atlas03", "fort1"};
inline constexpr Icon fort{"Atlas03", "fort"};
inline constexpr Icon ping{"Atlas03", "ping"};
inline constexpr Icon JunGong{"Atlas03", "JunGong"};
// Its sprite has a "Bg" that the constant leaves out, unlike Soldier_Bg_Lan and the others after
// it.
inline constexpr Icon Soldier_Bai{"Atlas03", "Soldier_Bg_Bai"};
inline constexpr Icon Soldier_Bg_Lan{"Atlas03", "Soldier_Bg_Lan"};
inline constexpr Icon Soldier_Bg_Lv{"Atlas03", "Soldier_Bg_Lv"};
inline constexpr Icon Soldier_Bg_Zi{"Atlas03", "Soldier_Bg_Zi"};
inline constexpr Icon General_BG{"Atlas03", "General_BG"};
inline constexpr Icon C_Box{"Atlas03", "C_Box"};
inline constexpr Icon Money_Level_Up{"Atlas03", "Money_Level_Up"};
inline constexpr Icon Soldier_Bg_Cheng{"Atlas03", "Soldier_Bg_Cheng"};

// These two share the emo_ prefix with constants of Atlas03 but lie in BigMap_Level, so showing
// one of each needs both atlases.
inline constexpr Icon emo_skill{"BigMap_Level", "emo_skill"};
inline constexpr Icon emo_doubleDamage{"BigMap_Level", "emo_doubleDamage"};
inline constexpr Icon resultmoney{"BigMap_Level", "resultmoney"};
inline constexpr Icon StageInfo_Grade_B{"BigMap_Level", "StageInfo_Grade_B"};
inline constexpr Icon StageInfo_Grade_A{"BigMap_Level", "StageInfo_Grade_A"};
inline constexpr Icon Ratings{"BigMap_Level", "Ratings"};
// The underscore at the end keeps these five apart from Sbg_1 to Sbg_5 in the same namespace,
// which name "_Left" sprites in Atlas01, while these name "_Right" sprites.
inline constexpr Icon Sbg_1_{"BigMap_Level", "Bai_Right"};
inline constexpr Icon Sbg_2_{"BigMap_Level", "Lv_Right"};
inline constexpr Icon Sbg_3_{"BigMap_Level", "Lan_Right"};
inline constexpr Icon Sbg_4_{"BigMap_Level", "Zi_Right"};
inline constexpr Icon Sbg_5_{"BigMap_Level", "Cheng_Right"};
// The sprites are named by bare numbers, which can't be identifiers, hence the prefix: radar10 is
// sprite "10", and so on without a gap to radar31 and "31".
inline constexpr Icon radar10{"BigMap_Level", "10"};
inline constexpr Icon radar11{"BigMap_Level", "11"};
inline constexpr Icon radar12{"BigMap_Level", "12"};
inline constexpr Icon radar13{"BigMap_Level", "13"};
inline constexpr Icon radar14{"BigMap_Level", "14"};
inline constexpr Icon radar15{"BigMap_Level", "15"};
inline constexpr Icon radar16{"BigMap_Level", "16"};
inline constexpr Icon radar17{"BigMap_Level", "17"};
inline constexpr Icon radar18{"BigMap_Level", "18"};
inline constexpr Icon radar19{"BigMap_Level", "19"};
inline constexpr Icon radar20{"BigMap_Level", "20"};
inline constexpr Icon radar21{"BigMap_Level", "21"};
inline constexpr Icon radar22{"BigMap_Level", "22"};
inline constexpr Icon radar23{"BigMap_Level", "23"};
inline constexpr Icon radar24{"BigMap_Level", "24"};
inline constexpr Icon radar25{"BigMap_Level", "25"};
inline constexpr Icon radar26{"BigMap_Level", "26"};
inline constexpr Icon radar27{"BigMap_Level", "27"};
inline constexpr Icon radar28{"BigMap_Level", "28"};
inline constexpr Icon radar29{"BigMap_Level", "29"};
inline constexpr Icon radar30{"BigMap_Level", "30"};
inline constexpr Icon radar31{"BigMap_Level", "31"};
inline constexpr Icon boss_sign{"BigMap_Level", "boss_sign"};
inline constexpr Icon bossComin4{"BigMap_Level", "bossComin4"};
inline constexpr Icon bossComin1{"BigMap_Level", "bossComin1"};

// AtlasManager keeps atlases by their full name, so the underscore counts: "Atlas_02" and
// "Atlas02" would be two different atlases.
inline constexpr Icon CopyDegree_Simple{"Atlas_02", "CopyDegree_Simple"};
inline constexpr Icon CopyDegree_Normal{"Atlas_02", "CopyDegree_Normal"};
inline constexpr Icon CopyDegree_Hard{"Atlas_02", "CopyDegree_Hard"};
inline constexpr Icon CopyDegree_Hero{"Atlas_02", "CopyDegree_Hero"};
inline constexpr Icon CopyDegree_Hell{"Atlas_02", "CopyDegree_Hell"};
inline constexpr Icon bw_down{"Atlas_02", "bw_down"};
inline constexpr Icon bw_up{"Atlas_02", "bw_up"};
inline constexpr Icon buji2{"Atlas_02", "buji2"};
inline constexpr Icon choukaquan{"Atlas_02", "Scroll"};
inline constexpr Icon Honor{"Atlas_02", "Honor"};

// In this block the sprites have an underscore that the constants lack: dibai stands for "di_bai".
inline constexpr Icon dibai{"GeneralAtlas", "di_bai"};
inline constexpr Icon dilv{"GeneralAtlas", "di_lv"};
inline constexpr Icon dizi{"GeneralAtlas", "di_zi"};
inline constexpr Icon dilan{"GeneralAtlas", "di_lan"};
inline constexpr Icon dicheng{"GeneralAtlas", "di_cheng"};

// No zero before the digit here, unlike "Atlas04" below.
inline constexpr Icon huizhang{"Atlas5", "huizhang"};
inline constexpr Icon T_junbeishangdian{"Atlas5", "T_junbeishangdian"};

inline constexpr Icon empty_skill{"Atlas04", "empty_skill"};

}  // namespace game::AtlasResourceMapping
