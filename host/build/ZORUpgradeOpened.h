// Asks the features of a document that has just been opened to bring data of older versions up to date. What
// fails is told in the trace, and never keeps the document from opening.
#pragma once

class ZORFeatureContainer;

void ZORUpgradeOpened(const ZORFeatureContainer& container);
