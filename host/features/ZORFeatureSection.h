// The features of a container as bytes, for documents.
//
// First the texts that come again and again (types with their catalogs, attribute names), then each feature's
// number, type and name, then what the features hold, so that references find their targets. Objects outside
// the feature model and references into other containers stay behind: their features come back out of date.
#pragma once

class ZORByteReader;
class ZORByteWriter;
class ZORFeatureContainer;

void ZORWriteFeatures(const ZORFeatureContainer& container, ZORByteWriter& stream);
// The container must be empty. After ZORDamagedData it holds anything, and is to be discarded.
void ZORReadFeatures(ZORFeatureContainer& container, ZORByteReader& stream);
