#pragma once

#include "Data/Table.h"
#include "host/Presentation.h"

// Soldiers as models on the screen.
namespace game {

// The model table has three places for a model, 0 to 2, from which a screen takes the one that suits it.
// Nothing happens for a model that the table lacks.
void GlobalFunction_SetSodierModelForModel(host::UIModelExhibition view, const RowId& model, int place = 0);

// The first soldier of a card that the player has. Without a card the view becomes empty.
void GlobalFunction_SetSodierModel(host::UIModelExhibition view, const std::string& card, int place = 0);

// The target learns the clip, if the source has it.
void LoadAnimationClip(host::Animation target, host::Animation source, std::string_view clip);

}  // namespace game
