// A part that is copied stands for what lies in it; so does a body or set that is copied as result.
#include "ObjectCCP_SPEC.h"
#include "ZORFeature.h"
#include "ZORFormat.h"
#include "ZORICCPable.h"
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
    return AskInside(
        [&](ZORICutAndPastable& own) { return own.BoundaryExtract(boundary, selection, format); });
  }

  // Also adds what must go along with the tool's content, unless the tool itself can't be deleted.
  int BoundaryRemove(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                     const ZORFormat* format) override {
    const int added = ObjectCCP_SPEC::BoundaryRemove(boundary, selection, format);
    int canGo = 1;
    ZORUnicodeString message;
    ZORICCPable_var(Feature())->CanBeDeleted(boundary, canGo, message);
    if (!canGo) return added;
    return added + AskInside([&](ZORICutAndPastable& own) {
             return own.BoundaryRemove(boundary, selection, format);
           });
  }

 private:
  template <class Ask>
  int AskInside(Ask ask) {
    int added = 0;
    for (ZORFeature* component : Feature()->GetComponents()) {
      const ZORICutAndPastable_var own(component);
      if (own) added += ask(*own);
    }
    return added;
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORToolCCP)
