// Copy and paste of a copied face (ZORMmrInterPartCopy). The face can't be built without its source, which
// isn't always copied along. So the new face starts with the shape that the old one had.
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

  // With the format AsResult, features are usually copied without what lies inside them. But a copied face
  // stays linked in this format. So the link input that may lie inside it comes along.
  int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                      const ZORFormat* format) override {
    const bool isLinked = format && format->IsNamed(ZORFormat::AsResult);
    return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, isLinked ? nullptr : format);
  }
  int Update(ZORBaseUnknown_Associations& associations, const ZORFormat* format,
             ZORListValZORBaseUnknown_var* objects) override {
    const int updatedCount = ObjectCCP_SPEC::Update(associations, format, objects);
    FollowMakers(associations);
    // Gives a pasted face the shape that the old one had.
    ZORRestoreResults(Feature(), associations);
    if (format && format->IsNamed(ZORFormat::AsResultWithoutLink)) ZORIIsolate_var(Feature())->Isolate(0);
    return updatedCount;
  }

 private:
  // When the block that the face was copied from is copied along, but not the whole solid, the new face looks
  // for its source on the new block. Nobody knows yet whether the new block goes into the same solid, so the
  // name on the old block stays, too, unless that block is gone. Names of a source in another document stay
  // as they are: its features have numbers of their own.
  void FollowMakers(const ZORBaseUnknown_Associations& associations) {
    const ZORISpecObject_var solid = Attribute(Feature(), "Source").GetFeature();
    const ZORFeature* const original = ZORFeature::Behind(associations.WasAssociatedTo(Feature()));
    if (!solid || !original) return;
    // When the whole solid is copied along, the new face looks for its source only on the new solid.
    if (associations.WasAssociatedTo(solid))
      return ZORMfBRep::FollowCopies(*Feature(), *original, associations);
    std::vector<CellName> names = ReadCopiedFaceNames(Feature()), namesOnCopies = names;
    for (CellName& name : names) FollowMakersIn(name, associations, false);
    for (CellName& copy : namesOnCopies) FollowMakersIn(copy, associations, true);
    // The name on the new block is tried just before the one on the old block.
    const auto [copy, name] =
        std::ranges::mismatch(namesOnCopies, names, {}, &CellName::faces, &CellName::faces);
    if (copy != namesOnCopies.end()) names.insert(name, *copy);
    WriteCopiedFaceNames(names, Feature());
  }

  // Replaces the makers of faces in the name by their copies. Without `alsoPresent`, only makers that are
  // gone are replaced.
  void FollowMakersIn(CellName& name, const ZORBaseUnknown_Associations& associations, bool alsoPresent) {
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
