// When a part is copied, the features in it are copied in its place. The same holds for a tool that is copied
// as result.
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
    const bool isResultFormat = format && !format->IsNamed(ZORFormat::AsSpecification);
    if (!isResultFormat && !ZORIPrtPart_var(Feature()))
      return ObjectCCP_SPEC::BoundaryExtract(boundary, selection, format);
    return AskInside(
        [&](ZORICutAndPastable& pastable) { return pastable.BoundaryExtract(boundary, selection, format); });
  }

  // Also adds what must go along with the tool's content, unless the tool itself can't be deleted.
  int BoundaryRemove(ZORListValZORBaseUnknown_var& boundary, const ZORListValZORBaseUnknown_var* selection,
                     const ZORFormat* format) override {
    const int addedCount = ObjectCCP_SPEC::BoundaryRemove(boundary, selection, format);
    int canGo = 1;
    ZORUnicodeString message;
    ZORICCPable_var(Feature())->CanBeDeleted(boundary, canGo, message);
    if (!canGo) return addedCount;
    return addedCount + AskInside([&](ZORICutAndPastable& pastable) {
             return pastable.BoundaryRemove(boundary, selection, format);
           });
  }

 private:
  template <class Ask>
  int AskInside(Ask ask) {
    int addedCount = 0;
    for (ZORFeature* component : Feature()->GetComponents()) {
      const ZORICutAndPastable_var pastable(component);
      if (pastable) addedCount += ask(*pastable);
    }
    return addedCount;
  }
};

ZOR_REGISTER_BOA(ZORICutAndPastable, ZORToolCCP)
