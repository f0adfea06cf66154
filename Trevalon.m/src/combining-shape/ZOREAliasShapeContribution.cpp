// Names each contribution by the name of its specification, followed by its own name. Without specification,
// a contribution is called "Unknown".
#include "HostFrame.h"
#include "PlaceInPart.h"
#include "ZOREOsmAlias.h"
#include "ZORExtension.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

// Builds the alias at each call from the specification's current name, so a renamed specification
// shows at once.
class ZOREAliasShapeContribution : public ZORExtension<ZOREAliasShapeContribution, ZOREOsmAlias> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIAlias::MetaObject, {"ShapeContribution", "QORGeomContribution", "DressupContribution"}};

  ZORUnicodeString GetAlias() override {
    ZORUnicodeString alias = "Unknown";
    const ZORISpecObject_var contribution(this);
    if (!contribution) return alias;
    // The result of the frame is not looked at: if no specification is found, `alias` simply keeps
    // its first value.
    InHostFrame([&] {
      const ZORIFunctionalSpecification_var specification = SpecificationOf(this);
      if (specification) alias = NameAfter(specification, contribution->GetName());
      return S_OK;
    });
    return alias;
  }

 private:
  // Takes the specification's alias, or its display name if the alias is empty. "Pad.1" and
  // "Added" give "Pad.1_Added"; when both names are empty, "Added" stands alone, without the
  // underscore.
  static ZORUnicodeString NameAfter(const ZORISpecObject_var& specification, const ZORUnicodeString& own) {
    const ZORIAlias_var named(specification);
    ZORUnicodeString name = named ? named->GetAlias() : "";
    if (name.IsEmpty()) name = specification->GetDisplayName();
    return name.IsEmpty() ? own : name + "_" + own;
  }
};
ZOR_REGISTER_BOA(ZORIAlias, ZOREAliasShapeContribution)
