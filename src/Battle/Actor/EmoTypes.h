/*
 * Gives the battle code its own names for icons of the shared atlas mapping, so that a picture can
 * be exchanged here without touching the places that show it.
 */
#pragma once

#include "Data/AtlasResourceMapping.h"

// What a unit can show over its head.
namespace game::E_EMO_TYPE {

using AtlasResourceMapping::Icon;

inline constexpr Icon E_EMO_NONE{"", ""};
inline constexpr Icon E_EMO_USESKILL = AtlasResourceMapping::emo_skill;
inline constexpr Icon E_EMO_DOUBLEDAMAGE = AtlasResourceMapping::emo_doubleDamage;
inline constexpr Icon E_EMO_BACKOFFFORHELP = AtlasResourceMapping::emo_BackOffForHelp;
inline constexpr Icon E_EMO_KILLENEMY = AtlasResourceMapping::emo_KillEnemy;
inline constexpr Icon E_EMO_BEHEALED = AtlasResourceMapping::emo_BeHealed;
inline constexpr Icon E_EMO_UNHEALED = AtlasResourceMapping::emo_UnHealed;
inline constexpr Icon E_EMO_POSITIVEBUFF = AtlasResourceMapping::emo_PositiveBuff;
inline constexpr Icon E_EMO_STANDBY = AtlasResourceMapping::emo_StandBy;
// The names differ here: this one stands for the atlas entry emo_dying.
inline constexpr Icon E_EMO_DEAD = AtlasResourceMapping::emo_dying;

}  // namespace game::E_EMO_TYPE
