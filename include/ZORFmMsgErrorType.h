// Kinds of text in an error message, for applications: the library doesn't use them.
#pragma once

enum ZORFmMsgErrorType : unsigned int {
  ZORFmMsgErrorType_Ident = 1,
  ZORFmMsgErrorType_Name = 2,
  ZORFmMsgErrorType_Internal = 4,
};
