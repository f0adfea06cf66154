// Axis systems, and how they are made.
#include "KeyNamed.h"
#include "ZORExtension.h"
#include "ZORFeature.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORFeatureExtension.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMf3DAxisSystem.h"
#include "ZORIMf3DAxisSystemFactory.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"

namespace {

// Shared by GetAxis and CreateAxisSystem, so that both use the same attribute.
constexpr const char* Axis = "Axis";

}  // namespace

// The extension has no fields of its own: each operation goes to the attributes of the feature,
// finding them by name.
class ZORAxisSystemExt : public ZORExtension<ZORAxisSystemExt, ZORFeatureExtension, ZORIMf3DAxisSystem,
                                             ZORIMechanicalProperties> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"AxisSystem"}};

  HRESULT GetAxis(ZORMathAxis& axis) override {
    const ZORISpecAttrAccess_var access(Feature());
    ZORListValdouble values;
    // Three numbers for the origin and three for each of three directions make 12. A list of
    // another length, such as an empty one, gives E_FAIL before `axis` is touched.
    if (!access || Failed(access->GetListDouble(KeyNamed(access, Axis), values)) || values.Size() != 12)
      return E_FAIL;
    // Positions count from 1: read(4, axis.first) takes values[4] to values[6], and the last call
    // ends at values[12].
    const auto read = [&](int at, auto& triple) { triple = {values[at], values[at + 1], values[at + 2]}; };
    read(1, axis.origin);
    read(4, axis.first);
    read(7, axis.second);
    read(10, axis.third);
    return S_OK;
  }
  HRESULT SetType(int type) override {
    const ZORISpecAttrAccess_var access(Feature());
    return access ? access->SetInteger(KeyNamed(access, "Type"), type) : E_FAIL;
  }

  // A feature whose attributes can't be reached counts as active.
  int IsInactive() const override {
    const ZORISpecAttrAccess_var access(Feature());
    return access && access->GetBoolean(KeyNamed(access, "Inactive")) ? 1 : 0;
  }
  void Activate() override { SetInactive(FALSE); }
  void InActivate() override { SetInactive(TRUE); }

 private:
  void SetInactive(ZORBoolean inactive) {
    const ZORISpecAttrAccess_var access(Feature());
    if (access) access->SetBoolean(KeyNamed(access, "Inactive"), inactive);
  }
};

ZOR_REGISTER_BOA(ZORIMf3DAxisSystem, ZORAxisSystemExt)
ZOR_REGISTER_BOA(ZORIMechanicalProperties, ZORAxisSystemExt)

class ZORAxisSystemFactoryExt : public ZORExtension<ZORAxisSystemFactoryExt, ZORIMf3DAxisSystemFactory> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT CreateAxisSystem(const ZORMathAxis& axis, ZORIMf3DAxisSystem*& system) override {
    // Cleared first, so that the early return below leaves null and not the caller's old pointer.
    system = nullptr;
    ZORFeatureContainer* const container = ZORFeatureContainer::Behind(this);
    if (!container) return E_FAIL;
    const ZORISpecAttrAccess_var newSystem(&container->Make(*ZORFeatureCatalog::FindType("AxisSystem")));
    ZORListValdouble values;
    const auto append = [&](const auto& triple) {
      for (double value : {triple.x, triple.y, triple.z}) values.Append(value);
    };
    // This order has to match the positions in GetAxis: origin 1 to 3, first 4 to 6, second 7 to
    // 9, third 10 to 12.
    append(axis.origin);
    append(axis.first);
    append(axis.second);
    append(axis.third);
    newSystem->SetListDouble(KeyNamed(newSystem, Axis), values);
    ZORIMf3DAxisSystem_var answer(newSystem);
    // Any answer but S_OK, even another success code, becomes E_FAIL.
    return HandOut(answer, system) == S_OK ? S_OK : E_FAIL;
  }
};

ZOR_REGISTER_BOA(ZORIMf3DAxisSystemFactory, ZORAxisSystemFactoryExt)
