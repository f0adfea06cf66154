// How severe an error is. This doesn't set its return code, which is mostly S_FALSE for warnings and
// informations, and a failure for the others.
#pragma once

enum ZORErrorType {
  ZORErrorTypeError = 1,
  ZORErrorTypeSevere = 2,
  ZORErrorTypeWarning = 3,
  ZORErrorTypeInformation = 4,
};
