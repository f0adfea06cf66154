// Writes the features of a container as bytes, for documents, and reads them.
//
// The bytes begin with the names that features share: those of types, catalogs and attributes. Then come the
// number, type and name of each feature, and only then what the features hold: so references find their
// targets when they are read. Objects outside the feature model aren't written, nor are references into other
// containers, except for links (ZORFeatureLink). A feature that thereby loses a whole value, not just
// elements of a list, is out of date when it's read again.
#pragma once

class ZORByteReader;
class ZORByteWriter;
class ZORFeatureContainer;

void ZORWriteFeatures(const ZORFeatureContainer& container, ZORByteWriter& stream);
// The container must be empty. When this throws ZORDamagedData, the container is half filled and must be
// discarded.
void ZORReadFeatures(ZORFeatureContainer& container, ZORByteReader& stream);
