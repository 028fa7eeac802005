/*
 * Builds an Effect from each table row once, when the table is read, and later picks the asset
 * that fits the device. GeteffectName finds the record and leaves the choice among its three
 * assets to Asset.
 */
#include "Data/ConfigData/EffectConfigData.h"

#include "Global/DeviceLevel.h"

namespace game {

namespace {

std::string AssetIn(const Row& row, std::string_view column) { return row.Id(column).value_or(""); }

// Without a chance or a size there is no crater at all, so users test the optional and not the
// numbers.
std::optional<Effect::Crater> CraterOf(const Row& row) {
  if (row.Number("crater_probability") == 0 || !row.Has("crater_size")) return {};
  return Effect::Crater{row.Number("crater_probability"), row.Number("crater_size"),
                        row.Number("crater_fade_in"), row.Number("crater_time"),
                        row.Number("crater_fade_out")};
}

}  // namespace

Effect::Effect(const Row& row)
    : id(row.Key()),
      name(row.Text("name")),
      type(row.Text("type")),
      particle(row.Text("particle")),
      assets{AssetIn(row, "high"), AssetIn(row, "normal"), AssetIn(row, "low")},
      lifeTime(row.Number("LifeTime")),
      speed(row.Number("speed")),
      elevation(row.Number("elevation")),
      sound(row.Id("soundId")),
      crater(CraterOf(row)) {}

const std::string& Effect::Asset() const {
  switch (DEVICE_LEVEL()) {
    case host::DevicePropertyLevel::HIGH: return assets[0];
    case host::DevicePropertyLevel::NORMAL: return assets[1];
    // Every level other than HIGH and NORMAL falls back to the low asset.
    default: return assets[2];
  }
}

std::string EffectConfigData::GeteffectName(const RowId& id) const {
  const Effect* effect = Get(id);
  return effect ? effect->Asset() : "";
}

}  // namespace game
