/*
 * Puts soldiers as models into a view: a card leads to its first soldier, that one to a model id,
 * and the id to the row with body, animation and preview placement.
 */
#include "UI/Common/ModelViews.h"

#include "Data/ConfigData/CardConfigData.h"
#include "Data/ConfigData/SoldierBasicInfo.h"
#include "Data/ConfigData/SoldierModelInfo.h"
#include "Data/PlayerData/PlayerCardsData.h"
#include "Framework/The.h"

namespace game {

namespace {
constexpr int depth = 16;
}

void GlobalFunction_SetSodierModelForModel(host::UIModelExhibition view, const RowId& model, int place) {
  const SoldierModel* found = The<SoldierModelInfo>().Get(model);
  if (!view || !found) return;
  const SoldierModel::Preview& preview = found->previews.at(place);
  view.CreateModel(found->body, found->anim, depth);
  // A preview size is scaled by 100, so 1.5 in the table becomes 150.
  view.SetModelTransMat(preview.position, host::Vec3(100 * preview.size), preview.rotation);
}

void GlobalFunction_SetSodierModel(host::UIModelExhibition view, const std::string& card, int place) {
  if (!view) return;
  if (card.empty()) return view.CreateModel("", "", depth);
  const SoldierBasic* first = The<SoldierBasicInfo>().GetFirst(GF_GetSoliderInfoFromCard(card));
  // A card without a soldier leaves the view as it was.
  if (first) GlobalFunction_SetSodierModelForModel(view, first->modelId, place);
}

void LoadAnimationClip(host::Animation target, host::Animation source, std::string_view clip) {
  if (source.ClipLength(clip)) target.AddClip(clip, source);
}

}  // namespace game
