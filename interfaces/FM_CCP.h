// Copy options of a functional specification, as `GetDefaultCCPBehavior` answers them.
#pragma once

enum FM_CCP : unsigned int {
  FM_CCP_Default = 1,
  FM_CCP_ReplaceBRep = 2,                   // on paste, the selected BRep takes the place of the copied one
  FM_CCPSketch_ManageAggregatedSketch = 4,  // a sketch that only the copy uses may go under the copy
  FM_CCPSketch_CopyFavoriteReferencedSketch = 8,  // favourite sketches outside the specification come along
  FM_CCPSketch_ReplaceSketchBySelection = 16,
  FM_CCPSketch_LinkSketchWithRsurSelection = 32,  // the copied sketch is placed on the selected cell
  FM_CCPSketch_MoveSketchAtPointSelection = 64,
};
