// Asks the features of a document that has just been opened to bring data of older versions up to date. An
// error that a feature raises then is told in the trace, and doesn't keep the document from opening.
#pragma once

class ZORFeatureContainer;

void ZORUpgradeOpened(const ZORFeatureContainer& container);
