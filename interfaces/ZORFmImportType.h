// What was imported. Stored in documents: never renumber.
#pragma once

enum ZORFmImportType : int {
  ZORFmImportType_Unknown = 0,
  ZORFmImportType_FunctionalBody = 1,
  ZORFmImportType_FunctionalSet = 2,
  ZORFmImportType_FunctionalSpecification = 3,  // elementary ones too
};
