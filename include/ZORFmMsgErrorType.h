// Kinds of text in an error message.
#pragma once

enum ZORFmMsgErrorType : unsigned int {
  ZORFmMsgErrorType_Ident = 1,  // what kind of element a feature is
  ZORFmMsgErrorType_Name = 2,
  ZORFmMsgErrorType_Internal = 4,
};
