#include "host/Presentation.h"

#include "host/headless/Components.h"
#include "host/headless/DueList.h"
#include "host/headless/Headless.h"
#include "host/headless/Journal.h"
#include "host/headless/Steps.h"

namespace host {

namespace headless {

namespace {

DueList<Object> players;  // that were asked for their effect

void MakeEffect(const Object& player) {
  EffectData* data = FindData<EffectData>(player);
  if (!data || !IsInScene(player)) return;
  const Object effect = HandleOf(&MakeNode(data->name, NodeOf(player)));
  std::exchange(data->own.value.object, effect).Destroy();
  if (const auto onMade = std::exchange(data->own.value.onMade, nullptr)) Guard([&] { onMade(effect); });
}

}  // namespace

void MakeEffects() {
  for (const Object& player : players.Take()) MakeEffect(player);
}

void ForgetEffects() { players = {}; }

}  // namespace headless

using namespace headless;

const ComponentKind& EffectPlayer::kind = kindOf<EffectData>;
void EffectPlayer::EffectName(std::string_view name) const { Set(*this, &EffectData::name, name); }
void EffectPlayer::IsPlay(bool on) const { Journal("IsPlay", Name(), on); }
void EffectPlayer::CreateEffect() const {
  Journal("CreateEffect", Name(), Get(*this, &EffectData::name));
  players.Add(*this);
}
void EffectPlayer::CreateEffectWithName(std::string_view name) const {
  EffectName(name);
  CreateEffect();
}
void EffectPlayer::RegisterInstanceEffectEndCallBack(std::function<void(Object)> callback) const {
  if (EffectData* data = FindData<EffectData>(*this)) data->own.value.onMade = std::move(callback);
}
void EffectPlayer::PlayEffect() const { Journal("PlayEffect", Name()); }
void EffectPlayer::RestartEffect() const { Journal("RestartEffect", Name()); }
void EffectPlayer::RenderQueue(int queue) const { Journal("RenderQueue", Name(), queue); }
void EffectPlayer::SetRenderQueue() const { Journal("SetRenderQueue", Name()); }
void EffectPlayer::SetBaseGameObject(Object widget) const {
  Journal("SetBaseGameObject", Name(), widget.Name());
}
void EffectPlayer::BaseWidgetRenderQueueOffset(int offset) const {
  Journal("BaseWidgetRenderQueueOffset", Name(), offset);
}

const ComponentKind& UIModelExhibition::kind = kindOf<ExhibitionData>;
void UIModelExhibition::CreateModel(std::string_view model, std::string_view animation, int depth) const {
  Journal("CreateModel", Name(), model, animation, depth);
}
void UIModelExhibition::SetModelTransMat(const Vec3& position, const Vec3& scale,
                                         const Vec3& rotation) const {
  Journal("SetModelTransMat", Name(), position, scale, rotation);
}
void UIModelExhibition::CreateEffectWithName(std::string_view name) const {
  Journal("CreateEffectWithName", Name(), name);
}

const ComponentKind& ExhibitUnitComponent::kind = kindOf<ExhibitUnitData>;
const ComponentKind& UnPauseParticleSystem::kind = kindOf<UnPauseData>;
const ComponentKind& UITextureMirror::kind = kindOf<TextureMirrorData>;

const ComponentKind& AnimatedPortrait::kind = kindOf<PortraitData>;
void AnimatedPortrait::Show(std::string_view model, std::string_view animation,
                            std::string_view motions) const {
  Journal("Show", Name(), model, animation, motions);
}

const ComponentKind& UIPathCtrl::kind = kindOf<PathData>;
void UIPathCtrl::SetPathInfo(const PathInfo& info) const {
  Journal("SetPathInfo", Name(), info.count, info.sourcePoint, info.destPoint, info.slidX, info.slidY);
}
void UIPathCtrl::ClearPathPoint() const { Journal("ClearPathPoint", Name()); }

const ComponentKind& WebView::kind = kindOf<WebViewData>;
void WebView::LoadHtml(std::string_view address, int top, int left, int bottom, int right) const {
  Journal("LoadHtml", address, top, left, bottom, right);
}

void SetCameraIngoreLayer(Camera camera, int layer) { Journal("SetCameraIngoreLayer", camera.Name(), layer); }

}  // namespace host
