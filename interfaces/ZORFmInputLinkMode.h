// Where the source of an import lies. 0 means any mode, or that none is set yet. Documents keep another
// number, which stands for the mode and the ZORFmMMLLevel together.
#pragma once

enum ZORFmInputLinkMode : int {
  ZORFmInputLinkMode_LocalInput = 1,
  ZORFmInputLinkMode_RefRefInput = 2,
  ZORFmInputLinkMode_RefInstInput = 3,
  ZORFmInputLinkMode_ExternalPartInput = 4,
  ZORFmInputLinkMode_NoInput = 5,
  ZORFmInputLinkMode_PositionedRepRep = 6,
  ZORFmInputLinkMode_PositionedDatumTempoInput = 7,
  ZORFmInputLinkMode_Unknown = 8,
};
