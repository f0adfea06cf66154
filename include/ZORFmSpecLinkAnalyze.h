// How the links of a feature are analysed, and what is checked on them.
#pragma once

enum ZORFmSpecLinkAnalyze : unsigned int {
  ZORFmSpecLinkAnalyze_ByStructureAnalyse = 1,  // the feature itself tells what depends on it
  ZORFmSpecLinkAnalyze_BySpecAnalyse = 2,       // links to the feature and to its inputs and outputs are read
  ZORFmSpecLinkAnalyze_CheckNotUpToDate = 4,
  // Looks whether a link into another functional body stands in an attribute that is declared for that.
  ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink = 8,
  ZORFmSpecLinkAnalyze_CheckSupportFeatureForBRep = 16,  // no effect
  ZORFmSpecLinkAnalyze_CheckNecessaryFeatureForBRep = 32,
};
