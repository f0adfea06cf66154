// Features that are built on sketches, a user-defined feature, and elements that lie inside it.
#include "KeyNamed.h"
#include "ZOREBuildPrism.h"
#include "ZOREFmFuncSpecWithInternalAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionPrism.h"
#include "ZORExtension.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIMechanicalCCP.h"
#include "ZORIPrtProfile.h"
#include "ZORISketch.h"
#include "ZORISpecObject.h"
#include "ZORIUDFFunctionalSpecification.h"
#include "ZORIUdfFeatureInstancePrivate.h"

namespace {

// Answers the features of a list attribute in their order. Positions start at 1, so the loop
// includes the size itself, and an empty list gives an empty answer.
ZORListValZORISpecObject_var FeaturesIn(ZORBaseUnknown* feature, const char* list) {
  const ZORISpecAttrAccess_var access(feature);
  const ZORISpecAttrKey_var key = KeyNamed(access, list);
  ZORListValZORISpecObject_var features;
  for (int position = 1; position <= access->GetListSize(key); ++position) {
    ZORISpecObject_var held;
    access->GetSpecObject(key, position, held.Receive());
    features.Append(held);
  }
  return features;
}

}  // namespace

// A sketch that keeps its support and origin in plain attributes, so that a test can read back
// where a copy was put.
class ZORESketchTestDrawing : public ZORExtension<ZORESketchTestDrawing, ZORISketch> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISketch::MetaObject, {"TestDrawing"}};

  // Accepts a support only together with the numbers 0 and -1, and records the text "face" instead
  // of the support itself. Anything else fails and leaves the attribute as it was.
  HRESULT SetSupport(ZORIBRepAccess* support, int first, int second) override {
    const ZORISpecAttrAccess_var access(this);
    return support && first == 0 && second == -1 ? access->SetString(KeyNamed(access, "Support"), "face")
                                                 : E_FAIL;
  }
  // Only the origin varies. The directions are fixed: the first is (1, 0, 0) and the second is (0,
  // 1, 0).
  HRESULT GetAbsoluteAxisData(double* origin, double* first, double* second) override {
    const ZORISpecAttrAccess_var access(this);
    ZORListValdouble place;
    access->GetListDouble(KeyNamed(access, "Origin"), place);
    for (int i = 0; i < 3; ++i) {
      // The list counts from 1 and the array from 0, so origin[0] comes from place[1]. As long as
      // no origin is stored, the list is empty and the sketch lies at (0, 0, 0).
      origin[i] = place.Size() ? place[i + 1] : 0;
      first[i] = i == 0;
      second[i] = i == 1;
    }
    return S_OK;
  }
  // Stores the three coordinates as a new list. The directions are ignored, so a rotated sketch
  // reads back with the fixed directions of GetAbsoluteAxisData.
  HRESULT SetAbsoluteAxisData(const double* origin, const double*, const double*) override {
    const ZORISpecAttrAccess_var access(this);
    ZORListValdouble place;
    for (int i = 0; i < 3; ++i) place.Append(origin[i]);
    return access->SetListDouble(KeyNamed(access, "Origin"), place);
  }
};
ZOR_REGISTER_BOA(ZORISketch, ZORESketchTestDrawing)

class ZORE3DSketchedGeometryTest : public ZORExtension<ZORE3DSketchedGeometryTest, ZORI3DSketchedGeometry> {
 public:
  // The class adds no behaviour. It only lets drawings and curves answer to the interface, which
  // TestOutline isn't listed for.
  static constexpr ZORClassInfo Info{4, ZORI3DSketchedGeometry::MetaObject, {"TestDrawing", "TestCurve"}};
};
ZOR_REGISTER_BOA(ZORI3DSketchedGeometry, ZORE3DSketchedGeometryTest)

class ZOREPrtProfileTestOutline : public ZORExtension<ZOREPrtProfileTestOutline, ZORIPrtProfile> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIPrtProfile::MetaObject, {"TestOutline"}};

  // The profile is a view of the list attribute "Elements". Nothing is cached between calls, so a
  // test can also fill the attribute directly and the profile sees it.
  int GetElementCount() override {
    const ZORISpecAttrAccess_var access(this);
    return access->GetListSize(KeyNamed(access, "Elements"));
  }
  // The position goes to the attribute unchanged, so it counts from 1 up to GetElementCount.
  HRESULT GetElement(int position, ZORBaseUnknown*& element) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var held;
    access->GetSpecObject(KeyNamed(access, "Elements"), position, held.Receive());
    ZORBaseUnknown_var found(held);
    return HandOut(found, element);
  }
  HRESULT AppendElement(ZORBaseUnknown* element) override {
    const ZORISpecAttrAccess_var access(this);
    // On a list attribute this call adds a value at the end and doesn't replace the ones before
    // it.
    return access->SetSpecObject(KeyNamed(access, "Elements"), ZORISpecObject_var(element));
  }
  HRESULT RemoveElement(int position) override {
    const ZORISpecAttrAccess_var access(this);
    const ZORISpecAttrKey_var key = KeyNamed(access, "Elements");
    ZORISpecObject_var held;
    // The attribute removes a given feature and not a position, so the feature at the position has
    // to be fetched first.
    access->GetSpecObject(key, position, held.Receive());
    return access->RemoveSpecObject(key, held);
  }
};
ZOR_REGISTER_BOA(ZORIPrtProfile, ZOREPrtProfileTestOutline)

class ZOREMechanicalCCPTestRib : public ZORExtension<ZOREMechanicalCCPTestRib, ZORIMechanicalCCP> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMechanicalCCP::MetaObject, {"TestRib"}};

  // A test chooses the favourites of a rib by filling this list. Their order is that of the
  // attribute.
  ZORListValZORISpecObject_var GiveMeYourFavoriteSpecifications() override {
    return FeaturesIn(this, "Favorites");
  }
  // Answers 1 to accept and 0 to refuse. The path isn't looked at: the flag on the rib decides
  // alone, so a test can have every destination refused.
  int IsElementValidForPaste(ZORPathElement*) override {
    const ZORISpecAttrAccess_var access(this);
    return access->GetBoolean(KeyNamed(access, "Refuses")) ? 0 : 1;
  }
  ZORMathPoint GetAnchorPoint() override { return {}; }
  ZORMathDirection GetReferenceNormal() override { return {}; }
  int CanBeDeleted(ZORListValZORISpecObject_var) override { return 1; }
  int CanBeCopied() override { return 1; }
};
ZOR_REGISTER_BOA(ZORIMechanicalCCP, ZOREMechanicalCCPTestRib)

class ZOREUdfFeatureInstanceTest
    : public ZORExtension<ZOREUdfFeatureInstanceTest, ZORIUdfFeatureInstancePrivate> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUdfFeatureInstancePrivate::MetaObject, {"TestInstance"}};

  // Each call makes a new list and keeps no pointer to it, so the caller has to delete it. The
  // features in it come from the attribute "Inside".
  HRESULT GetComponents(ZORListValZORBaseUnknown_var*& components) override {
    components = new ZORListValZORBaseUnknown_var;
    for (const ZORISpecObject_var& feature : FeaturesIn(this, "Inside")) components->Append(feature);
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIUdfFeatureInstancePrivate, ZOREUdfFeatureInstanceTest)

// Tells what becomes of the elements inside a user-defined feature. An attribute that links two of them
// becomes neutral, unless it is named "Kept". An elementary specification is dropped if its operand is
// "Dropped", and inactive if its operand is "Idle".
class ZOREUDFFunctionalSpecificationTestInstance
    : public ZORExtension<ZOREUDFFunctionalSpecificationTestInstance, ZORIUDFFunctionalSpecification> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIUDFFunctionalSpecification::MetaObject, {"TestInstance"}};

  // The list pointer stays untouched, so a caller has to look at the returned code before using
  // it.
  HRESULT GetListOfFunctionalSpecifications(int, ZORListValZORBaseUnknown_var*&) override {
    return E_NOTIMPL;
  }
  // The operand is read from the bucket name, and the two answers don't depend on each other.
  // "Dropped" gives keep FALSE but active TRUE, "Idle" gives keep TRUE but active FALSE, and
  // another name gives TRUE for both.
  HRESULT IsElementaryFuncSpecToKeep(ZORIElementaryFunctionalSpecification* efs, ZORBaseUnknown*,
                                     ZORSoftwareConfiguration*, ZORBoolean& keep,
                                     ZORBoolean& active) override {
    ZORUnicodeString operand;
    efs->GetBucketName(operand);
    keep = operand != "Dropped";
    active = operand != "Idle";
    return S_OK;
  }
  // The answer isn't set here either, so the value that the caller put into it remains.
  HRESULT IsInputHandleToKeep(ZORIFmInputHandle*, ZORBaseUnknown*, ZORSoftwareConfiguration*,
                              ZORBoolean&) override {
    return E_NOTIMPL;
  }
  // The name alone decides. The feature that carries the attribute isn't looked at, so the same
  // name gets the same answer everywhere.
  HRESULT IsUserAttributeToNeutral(ZORBaseUnknown*, const ZORUnicodeString& attribute,
                                   ZORBoolean& answer) override {
    answer = attribute != "Kept";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIUDFFunctionalSpecification, ZOREUDFFunctionalSpecificationTestInstance)

class ZOREFunctionalSpecificationDescriptionTestEdgeBreak
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestEdgeBreak,
                          ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt> {
 public:
  // The adapter gives all the behaviour. The class only ties it to the type, so a change in the
  // adapter changes this type too.
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestEdgeBreak"}};
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestEdgeBreak)

class ZOREFmFuncSpecWithInternalTestGenerated
    : public ZORExtension<ZOREFmFuncSpecWithInternalTestGenerated, ZOREFmFuncSpecWithInternalAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmFuncSpecWithInternal::MetaObject, {"TestGeneratedModifier"}};

  // Positions in a list start at 1. The 0 is used here because "Generator" is read as a single
  // value and not as a list.
  HRESULT GetInternalGeneratorFeature(ZORISpecObject*, ZORISpecObject** generator) const override {
    const ZORISpecAttrAccess_var access(GetImpl());
    return access->GetSpecObject(KeyNamed(access, "Generator"), 0, *generator);
  }
  // The context attribute belongs to the generator and not to the modifier. So the access and the
  // key handed out both come from the generator, and they have to be used together.
  HRESULT GetInternalGeneratorFeatureINContextAttribute(ZORISpecObject* generator,
                                                        ZORISpecAttrAccess** access,
                                                        ZORISpecAttrKey** key) const override {
    ZORISpecAttrAccess_var own(generator);
    *key = KeyNamed(own, "Context").Detach();
    // The key was detached from its smart pointer, so from here on the caller has to release it.
    return HandOut(own, access);
  }
};
ZOR_REGISTER_BOA(ZORIFmFuncSpecWithInternal, ZOREFmFuncSpecWithInternalTestGenerated)

// A generated modifier has only one result, as a block has.
class ZOREFunctionalSpecificationDescriptionTestGenerated
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestGenerated,
                          ZOREFunctionalSpecificationDescriptionPrism> {
 public:
  // The same type also has the extension that finds its generator, so one feature answers to both
  // interfaces.
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestGeneratedModifier"}};
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestGenerated)

// A cast is a modifier that builds a shape of its own, and never those of the blocks that it modifies.
class ZOREBuildTestCast : public ZORExtension<ZOREBuildTestCast, ZOREBuildPrism> {
 public:
  // The build of a prism is inherited unchanged. Only the type that it applies to is new.
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestCast"}};
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestCast)
