// Format of a paste, told by the name of the clipboard format.
#pragma once

enum FMCCP_Format : int {
  FMCCP_Format_Other = 0,
  FMCCP_Format_AsSpec = 1,            // no name, or "ZORPrtCont"
  FMCCP_Format_AsResult = 2,          // "ZORPrtResultWithOutLink"
  FMCCP_Format_AsResultWithLink = 3,  // "ZORPrtResult"
};
