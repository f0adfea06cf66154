// How severe an error is. Warnings and informations stand for S_FALSE, the others for a failure.
#pragma once

enum ZORErrorType {
  ZORErrorTypeError = 1,
  ZORErrorTypeSevere = 2,
  ZORErrorTypeWarning = 3,
  ZORErrorTypeInformation = 4,
};
