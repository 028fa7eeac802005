#pragma once

#include <string_view>

#include "Data/Table.h"

namespace protomessage {
enum ProtoErrorCode : int;
}

namespace game {

enum class E_TIPTYPE { NORMAL = 1, WARNING = 2 };  // only a warning has a colour gradient

// A short text that floats over everything and goes by itself. While five are there, further ones are
// dropped.
void ShowTips(std::string_view text, E_TIPTYPE type = E_TIPTYPE::WARNING);
void ShowTipsByTextID(const RowId& id, E_TIPTYPE type = E_TIPTYPE::WARNING);
void EndTips();  // all that float

// Says why the server refused something; SUCCESS says nothing.
void ShowServerErrorTips(protomessage::ProtoErrorCode code);
void ShowServerErrorTipsWithoutAudio(protomessage::ProtoErrorCode code);

}  // namespace game
