// Nobody copies a part into a part, or a body as a result without its shape: what lies in them is meant.
#include "ObjectCCP_SPEC.h"
#include "ZORFeature.h"
#include "ZORFormat.h"
#include "ZORIPrtPart.h"

class ZORToolCCP : public ZORExtension<ZORToolCCP, ObjectCCP_SPEC> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORBaseUnknown::MetaObject, {"MechanicalPart", "Body", "GeometricalSet"}};

  int BoundaryExtract(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                      const ZORFormat* format) override {
    const bool asResult = format && !format->IsNamed(ZORFormat::AsSpecification);
    if (!asResult && !ZORIPrtPart_var(Feature()))
      return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, format);
    int added = 0;
    for (ZORFeature* component : Feature()->GetComponents()) {
      const ZORICutAndPastable_var own(component);
      if (own) added += own->BoundaryExtract(boundary, selection, format);
    }
    return added;
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORToolCCP)
