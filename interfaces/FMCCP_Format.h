// What a paste is to make, as the name of its format tells.
#pragma once

enum FMCCP_Format : int {
  FMCCP_Format_Other = 0,
  FMCCP_Format_AsSpec = 1,            // "ZORPrtCont", or no format at all
  FMCCP_Format_AsResult = 2,          // "ZORPrtResultWithOutLink"
  FMCCP_Format_AsResultWithLink = 3,  // "ZORPrtResult"
};
