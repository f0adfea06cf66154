// Where an import goes, relative to its target.
#pragma once

enum ZORMmiPositioning {
  ZORMmiPositioning_None = 0,
  ZORMmiPositioning_After = 1,
  ZORMmiPositioning_Before = 2,
  ZORMmiPositioning_Inside = 3,
};
