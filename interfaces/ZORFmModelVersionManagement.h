// How the versions of a model are managed. They aren't: there is only one value.
#pragma once

enum ZORFmModelVersionManagement : int {
  ZORFmModelVersionManagement_None = 0,
};
