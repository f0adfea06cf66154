// A set inside an import, for commands that move the import. The set is made with an axis system.
#include "ForEach.h"
#include "HostFrame.h"
#include "MadeAttribute.h"
#include "TrevalonBuildServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORExtension.h"
#include "ZORFmManageContribution.h"
#include "ZORIBasicTool.h"
#include "ZORIContainer.h"
#include "ZORIDescendants.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMechanicalRootFactory.h"
#include "ZORIMf3DAxisSystem.h"
#include "ZORIMf3DAxisSystemFactory.h"
#include "ZORIMmiPositioningSet.h"
#include "ZORMathAxis.h"
#include "ZORMmrSetServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

// The attribute under which an import holds its set. MakeEmptySet moves the set there and the
// public methods look for it there, so they must all use this one name.
constexpr const char* PositionedAxis = "PositionedAxis";
// The number that tells what the axis system is for. The host only keeps it.
constexpr int PositioningSetAxisType = 30;

// Finds the centre of the import's last result that has a shape. Without one, `origin` stays as it was.
HRESULT FindOrigin(ZORBaseUnknown* import, ZORMathPoint& origin) {
  ZORSoftwareConfiguration_var configuration;
  ZORListValZORISpecObject_var frtcs;
  int toStore = 0;
  // Without a configuration no centre can be computed. The E_FAIL then stops AddAxisSystem, and
  // the new set is removed again.
  if (Failed(TrevalonBuildServices::GetConfiguration(import, configuration.Receive(), toStore)) ||
      !configuration ||
      Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(import, frtcs, nullptr, nullptr, nullptr,
                                                                    ZORFmManageContribution_All))) {
    return E_FAIL;
  }
  return ForEach(frtcs, [&](ZORISpecObject& frtc) {
    return TrevalonGeometryServices::GetCenterOfGravity(&frtc, configuration, origin);
  });
}

// Makes a geometrical set beside the import, then moves it into the import.
ZORISpecObject_var MakeEmptySet(const ZORISpecObject_var& import, const ZORIContainer_var& container) {
  ZORISpecObject_var father;
  import->GetFather(father.Receive());
  const ZORIMechanicalRootFactory_var factory(container);
  const ZORIDescendants_var siblings(father);
  if (!factory || !siblings) return nullptr;
  // One less than the import's own position: for an import at position 4, the factory gets 3.
  const int positionBefore = siblings->GetPosition(import) - 1;
  ZORIBasicTool_var set;
  const HRESULT made = InHostFrame([&] {
    // The kind of set follows the root that the import lies in: S_OK makes an ordered set, S_FALSE
    // a plain one. Any other code makes none, and the function returns null.
    switch (ZORMmrSetServices::IsInsideOrderedRoot(import)) {
      case S_OK:
        return factory->CreateOrderedGeometricalSet("Positioning Set", father, set.Receive(), positionBefore);
      case S_FALSE:
        return factory->CreateGeometricalSet("Positioning Set", father, set.Receive(), positionBefore);
      default:
        return E_FAIL;
    }
  });
  const ZORISpecObject_var feature(set);
  if (Failed(made) || !feature) return nullptr;
  // The factory made the set under `father`, so it has to change its father before the import
  // holds it.
  const HRESULT moved =
      InHostFrame([&] { return feature->ChangeFather("_FtrList", import, PositionedAxis) ? S_OK : E_FAIL; });
  if (Succeeded(moved)) return feature;
  // The set is taken from `father`, not from the import, because the move failed. Otherwise an
  // empty set would stay behind beside the import.
  father->Remove(feature, 0);
  return nullptr;
}

HRESULT AddAxisSystem(ZORBaseUnknown* import, const ZORIContainer_var& container,
                      const ZORISpecObject_var& set) {
  const ZORIMf3DAxisSystemFactory_var factory(container);
  ZORMathAxis axis;
  ZORIMf3DAxisSystem_var system;
  // The origin must be found first, since the axis system is made from `axis`. Only the origin is
  // set here; the directions stay as ZORMathAxis constructs them.
  if (!factory || Failed(FindOrigin(import, axis.origin)) ||
      Failed(factory->CreateAxisSystem(axis, system.Receive())) ||
      Failed(system->SetType(PositioningSetAxisType))) {
    return E_FAIL;
  }
  return InHostFrame([&] {
    const ZORIDescendants_var children(set);
    if (!children) return E_FAIL;
    children->Append(ZORISpecObject_var(system));
    return S_OK;
  });
}

}  // namespace

// Two methods only look for the set, while GetOrCreatePositioningSet makes one if there is none.
// Success codes carry part of the answer, so a test with Succeeded alone isn't enough: S_FALSE
// means "no set" from the first two, but "nothing was made" from the third.
class ZOREMmiPositioningSetImportFuncSpec
    : public ZORExtension<ZOREMmiPositioningSetImportFuncSpec, ZORIMmiPositioningSet> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMmiPositioningSet::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT HasPositioningSet() override {
    const Attribute held(this, PositionedAxis);
    if (!held.access) return E_FAIL;
    return HoldsASet(held) ? S_OK : S_FALSE;
  }

  HRESULT GetPositioningSet(ZORISpecObject*& set) override {
    set = nullptr;
    const Attribute held(this, PositionedAxis);
    if (!held.access) return E_FAIL;
    if (!HoldsASet(held)) return S_FALSE;
    ZORISpecObject_var found = held.GetFeature();
    // Any code but S_OK becomes E_FAIL, so that S_FALSE keeps its single meaning here, that there
    // is no set.
    return HandOut(found, set) == S_OK ? S_OK : E_FAIL;
  }

  // S_OK means that a set was made. S_FALSE means either that one was there already or that `held`
  // tests false; in the second case `*set` stays null, so callers must look at it. `set` itself
  // may be null if the caller only wants the set to exist.
  HRESULT GetOrCreatePositioningSet(ZORISpecObject** set) override {
    if (set) *set = nullptr;
    const Attribute held(this, PositionedAxis);
    if (!held.access) return E_FAIL;
    if (!held) return S_FALSE;
    ZORISpecObject_var found = held.GetFeature();
    const bool isNew = !HoldsASet(held);
    // Replaces what was read from the attribute, since an unvalued attribute or an empty list
    // counts as no set.
    if (isNew) found = MakePositioningSet();
    if (!found) return E_FAIL;
    if (set) HandOut(found, set);
    return isNew ? S_OK : S_FALSE;
  }

 private:
  static bool HoldsASet(const Attribute& held) {
    // A value alone isn't enough: an attribute that is valued but has a list of size 0 holds no
    // set, and one of size 1 does.
    return held.IsValued() && held.access->GetListSize(held.key) > 0;
  }

  // Makes the positioning set with its axis system; null when that fails.
  ZORISpecObject_var MakePositioningSet() {
    const ZORISpecObject_var import(this);
    ZORIContainer_var container;
    if (!ZORIMechanicalImportInternal_var(this) || !import) return nullptr;
    import->GetFeatContainer(container.Receive());
    const ZORISpecObject_var set = MakeEmptySet(import, container);
    if (!set) return nullptr;
    const Attribute marker = MadeAttribute(this, "AxisMarker", tk_boolean);
    // The marker is set to TRUE only after the axis system lies in the set. If either step fails,
    // the set is removed from the import, where MakeEmptySet has put it by now, so that no
    // half-made set is found later.
    if (Succeeded(AddAxisSystem(this, container, set)) && marker &&
        Succeeded(marker.access->SetBoolean(marker.key, TRUE))) {
      return set;
    }
    import->Remove(set, 0);
    return nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIMmiPositioningSet, ZOREMmiPositioningSetImportFuncSpec)
