// How the version of a model is managed: not at all.
#pragma once

enum ZORFmModelVersionManagement : int {
  ZORFmModelVersionManagement_None = 0,
};
