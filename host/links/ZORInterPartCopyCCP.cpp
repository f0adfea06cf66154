// Copies of a copied face. What it follows needn't come along, and it can't be built without: so they start
// with what it showed when it was copied.
#include "Attribute.h"
#include "CopiedFaceNames.h"
#include "ObjectCCP_SPEC.h"
#include "ZORBaseUnknown_Associations.h"
#include "ZORClipboard.h"
#include "ZORFeature.h"
#include "ZORFormat.h"
#include "ZORIIsolate.h"
#include "ZORMfBRep.h"
#include "ZORSpecIsClipSource.h"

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
    FollowMakers(associations);
    ZORRestoreResults(Feature(), associations);
    if (format && format->IsNamed(ZORFormat::AsResultWithoutLink)) ZORIIsolate_var(Feature())->Isolate(0);
    return updated;
  }

 private:
  // Where its block was copied along, nobody knows yet whether that goes into the same solid. A source in
  // another document knows its makers by numbers of its own.
  void FollowMakers(const ZORBaseUnknown_Associations& associations) {
    const ZORISpecObject_var solid = Attribute(Feature(), "Source").GetFeature();
    const ZORFeature* const copied = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
    if (!solid || !copied) return;
    const std::vector<CellName> before = ReadCopiedFaceNames(Feature());
    ZORMfBRep::FollowCopies(*Feature(), *copied, associations);
    if (associations.WasAssociatedTo(solid) || ZORSpecIsClipSource(copied->GetContainer())) return;
    const std::vector<CellName> copies = ReadCopiedFaceNames(Feature());
    std::vector<CellName> names;
    for (std::size_t i = 0; i < copies.size(); ++i) {
      names.push_back(copies[i]);
      if (!(copies[i] == before[i])) names.push_back(before[i]);
    }
    WriteCopiedFaceNames(names, Feature());
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORInterPartCopyCCP)
