// Copies of a copied face. What it follows needn't come along, and it can't be built without: so they start
// with what it showed when it was copied.
#include "Attribute.h"
#include "CellName.h"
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
    FollowMakers(associations);
    ZORRestoreResults(Feature(), associations);
    if (format && format->IsNamed(ZORFormat::AsResultWithoutLink)) ZORIIsolate_var(Feature())->Isolate(0);
    return updated;
  }

 private:
  // The makers of the face are still there, or were cut; or its whole solid was copied along. A source in
  // another document knows them by numbers of its own.
  void FollowMakers(const ZORBaseUnknown_Associations& associations) {
    const ZORISpecObject_var solid = Attribute(Feature(), "Source").GetFeature();
    const ZORFeature* const copied = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
    if (!solid || !copied) return;
    if (associations.WasAssociatedTo(solid))
      return ZORMfBRep::FollowCopies(*Feature(), *copied, associations);
    CellName name = CellName::ReadFrom(Feature());
    name.ForEachFace([&](ZORFaceName& face) {
      const auto maker = static_cast<unsigned int>(face.generator);
      if (Feature()->GetContainer()->Find(maker)) return;
      if (const ZORFeature* const pasted = ZORFindPasted(maker, associations))
        face.generator = pasted->GetIdentifier();
    });
    name.WriteTo(Feature());
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORInterPartCopyCCP)
