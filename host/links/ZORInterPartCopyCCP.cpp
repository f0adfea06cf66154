// Copies of a copied face. What it follows needn't come along, and it can't be built without: so they start
// with what it showed when it was copied.
#include "Attribute.h"
#include "ObjectCCP_SPEC.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORClipboard.h"
#include "ZORFeature.h"
#include "ZORFormat.h"
#include "ZORIIsolate.h"
#include "ZORMfBRep.h"

class ZORInterPartCopyCCP : public ZORExtension<ZORInterPartCopyCCP, ObjectCCP_SPEC> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"InterPartCopy"}};

  // A result that stays linked needs the link input, which is a component.
  int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                      const ZORFormat* format) override {
    const bool isLinked = format && format->IsNamed(ZORFormat::AsResult);
    return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, isLinked ? nullptr : format);
  }
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
             ZORListValZORBaseUnknown_var* objects) override {
    const int updated = ObjectCCP_SPEC::Update(associations, format, objects);
    const ZORFeature* const source = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
    const bool isOfSameDocument = Attribute(ZORISpecObject_var(Feature()), "Source").IsValued();
    if (source && isOfSameDocument) ZORMfBRep::FollowCopies(*Feature(), *source, associations);
    ZORRestoreResults(Feature(), associations);
    if (format && format->IsNamed(ZORFormat::AsResultWithoutLink)) ZORIIsolate_var(Feature())->Isolate(0);
    return updated;
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORInterPartCopyCCP)
