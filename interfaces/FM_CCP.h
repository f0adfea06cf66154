// Copy options of a functional specification, as `GetDefaultCCPBehavior` answers them.
#pragma once

enum FM_CCP : unsigned int {
  FM_CCP_Default = 1,
  FM_CCP_ReplaceBRep = 2,                         // the selected BRep replaces the copied one
  FM_CCPSketch_ManageAggregatedSketch = 4,        // sketches under the specification follow it
  FM_CCPSketch_CopyFavoriteReferencedSketch = 8,  // referenced sketches are copied along
  FM_CCPSketch_ReplaceSketchBySelection = 16,
  FM_CCPSketch_LinkSketchWithRsurSelection = 32,  // the sketch is linked to the selected cell
  FM_CCPSketch_MoveSketchAtPointSelection = 64,
};
