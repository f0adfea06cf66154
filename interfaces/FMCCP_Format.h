// What a paste makes. Behind each kind stands the name that the clipboard's format has for it.
#pragma once

enum FMCCP_Format : int {
  FMCCP_Format_Other = 0,
  FMCCP_Format_AsSpec = 1,            // "ZORPrtCont", or a format without name
  FMCCP_Format_AsResult = 2,          // "ZORPrtResultWithOutLink"
  FMCCP_Format_AsResultWithLink = 3,  // "ZORPrtResult"
};
