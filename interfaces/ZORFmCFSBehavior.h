// Whether the contributions of a combining shape may have optimised links to the results that they bring.
// With such a link, a change of the result rebuilds the contribution only if the library marks it.
#pragma once

enum ZORFmCFSBehavior : unsigned int {
  ZORFmCFSBehavior_Basic = 1,
  ZORFmCFSBehavior_Contribution_OptimLinkToFRTC = 2,
  ZORFmCFSBehavior_Contribution_No_OptimLinkToFRTC = 4,  // has no effect if the bit above is set, too
};
