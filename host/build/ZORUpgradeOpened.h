// Asks the features of a document that has just been opened to bring data of older versions up to date. None
// of them keeps it from opening: what fails is told in the trace.
#pragma once

class ZORFeatureContainer;

void ZORUpgradeOpened(const ZORFeatureContainer& container);
