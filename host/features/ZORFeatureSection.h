// Writes the features of a container as bytes, for documents, and reads them.
//
// First come the texts that are used often (types with their catalogs, attribute names), then each feature's
// number, type and name, then what the features hold, so that references find their targets. Objects outside
// the feature model and references into other containers aren't written. A feature that loses a whole value
// by this, not just some elements of a list, is out of date when it's read again.
#pragma once

class ZORByteReader;
class ZORByteWriter;
class ZORFeatureContainer;

void ZORWriteFeatures(const ZORFeatureContainer& container, ZORByteWriter& stream);
// The container must be empty. When this throws ZORDamagedData, the container is half filled and must be
// discarded.
void ZORReadFeatures(ZORFeatureContainer& container, ZORByteReader& stream);
