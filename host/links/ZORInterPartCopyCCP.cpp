// Copies of a copied face. What it follows needn't come along, and it can't be built without: so they start
// with what it showed when it was copied.
#include <algorithm>

#include "Attribute.h"
#include "CopiedFaceNames.h"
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
  // Gives the face the names that it has on the copies of its makers. When a block was copied along, nobody
  // knows yet whether it goes into the same solid: so the name on the old block stays, too. Makers of a
  // source in another document aren't looked for: they have numbers of their own there.
  void FollowMakers(const ZORBaseUnknown_Associations& associations) {
    const ZORISpecObject_var solid = Attribute(Feature(), "Source").GetFeature();
    const ZORFeature* const copied = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
    if (!solid || !copied) return;
    if (associations.WasAssociatedTo(solid))
      return ZORMfBRep::FollowCopies(*Feature(), *copied, associations);
    std::vector<CellName> names = ReadCopiedFaceNames(Feature()), copies = names;
    for (CellName& name : names) Follow(name, associations, false);
    for (CellName& copy : copies) Follow(copy, associations, true);
    const auto [copy, name] = std::ranges::mismatch(copies, names, {}, &CellName::faces, &CellName::faces);
    if (copy != copies.end()) names.insert(name, *copy);
    WriteCopiedFaceNames(names, Feature());
  }

  // Puts copies in place of makers that are gone, and with `alsoPresent` of those that are still there.
  void Follow(CellName& name, const ZORBaseUnknown_Associations& associations, bool alsoPresent) {
    name.ForEachFace([&](ZORFaceName& face) {
      const auto maker = static_cast<unsigned int>(face.generator);
      const ZORFeature* const present = Feature()->GetContainer()->Find(maker);
      if (present && !alsoPresent) return;
      const ZORFeature* copy = ZORFeature::Behind(associations.IsAssociatedTo(present));
      if (!copy) copy = ZORFindPasted(maker, associations);
      if (copy) face.generator = copy->GetIdentifier();
    });
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORInterPartCopyCCP)
