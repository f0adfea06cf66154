// The classes of the types in FRTCTests.feat.
#include "KeyNamed.h"
#include "ZORBody.h"
#include "ZOREBuildElementaryFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORICst.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORISketch.h"
#include "ZORISpecObject.h"
#include "ZORMf3DBehaviorAdapter.h"

// The result is a copy of the input context.
class ZOREBuildTestElementary
    : public ZORExtension<ZOREBuildTestElementary, ZOREBuildElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestElementary"}};

  // Finds the context among the inputs and bodies, then lets CopyBody fill `store` and `body`. The
  // feature and the build type play no part in the result.
  HRESULT CreateFRTCBody(ZORBaseUnknown*, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var& inputs,
                         const ZORListValZORBaseUnknown_var& bodies, ZORMfStoreProcReportType& store,
                         ZORBody_var& body) override {
    ZORBody_var context;
    // Leaves before CopyBody is called, so without a context `store` is untouched and `body` stays
    // as the caller passed it.
    if (Failed(GetInputContextBody(inputs, bodies, context))) return E_FAIL;
    return CopyBody(context, data, store, body);
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestElementary)

class ZOREFunctionalSpecificationDescriptionTestDressup
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestDressup,
                          ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt> {
 public:
  // The class overrides nothing. It only ties the type "TestDressup" to the behavior of the
  // adapter for dress-up specifications.
  static constexpr ZORClassInfo Info{4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestDressup"}};
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestDressup)

// A specification with two results, which can't tell in which attribute it holds the one for "Removed".
class ZOREFunctionalSpecificationDescriptionTestTwoResults
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionTestTwoResults,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestTwoResults"}};

  // Appends without clearing, so entries already in the list stay in front. The two names are also
  // those of the attributes that GetFunctionalResultToConnect reads, so a new operand has to be
  // added in both methods.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append("Added");
    operands.Append("Removed");
    return S_OK;
  }
  // The return code tells whether the operand is known, not whether a result was found: a known
  // operand gives S_OK even if its attribute holds nothing. Any other operand gives S_FALSE and a
  // null result.
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var result;
    const bool isKnown = operand == "Added" || operand == "Removed";
    // The operand's name is used as the attribute's name, so it is checked first. An unknown name
    // never gets as far as KeyNamed.
    if (isKnown) access->GetSpecObject(KeyNamed(access, operand), 0, result.Receive());
    *frtc = ZORBaseUnknown_var(result).Detach();
    return isKnown ? S_OK : S_FALSE;
  }
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override {
    // "Added" and unknown operands are left to the adapter. For "Removed", the key is set to null
    // before the failure is returned, so the caller isn't left with an old pointer.
    if (operand != "Removed")
      return ZOREFunctionalSpecificationDescriptionAdpt::GetOutShapeAttrKey(operand, key);
    *key = nullptr;
    return E_FAIL;
  }
  // When the attribute "Context" has a value, the list of owners stays empty.
  using ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnects;
  // An override hides the other overloads of the same name in the base class, which is why the
  // using declaration above is needed.
  HRESULT GetAllFunctionalResultToConnects(ZORListValZORISpecObject_var& frtcs,
                                           ZORListValZORUnicodeString& operands,
                                           ZORListValZORISpecAttrKey_var& keys,
                                           ZORListValZORBaseUnknown_var& owners, unsigned int mode) override {
    const HRESULT code = ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnects(
        frtcs, operands, keys, owners, mode);
    const ZORISpecAttrAccess_var access(this);
    // This has to come after the adapter's call, which is given the same list to fill. The code
    // returned is still the adapter's, so a caller can get a success along with fewer owners than
    // results and must not index the owners by the results' positions.
    if (access->IsValued(KeyNamed(access, "Context"))) owners.RemoveAll();
    return code;
  }
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    // Both conditions must hold. An output that is a mere link (tk_specobject) is not an output
    // shape, and neither is a component that is an input.
    answer = access->GetQuality(key) == sp_OUT && key->GetType() == tk_component;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionTestTwoResults)

// The generator of the result "Added" is the feature in the attribute "Generator". Any other result is named
// as its own generator.
class ZOREFmFuncSpecWithInternalTestWithGenerator
    : public ZORExtension<ZOREFmFuncSpecWithInternalTestWithGenerator, ZORIFmFuncSpecWithInternal> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmFuncSpecWithInternal::MetaObject, {"TestWithGenerator"}};

  // `frtc` must not be null, since it is asked for the comparison. The attributes are read anew at
  // each call, so a change of "Added" or "Generator" takes effect at once.
  HRESULT GetInternalGeneratorFeature(ZORISpecObject* frtc, ZORISpecObject** generator) const override {
    ZORISpecObject_var found = frtc->IsEqual(Read("Added")) ? Read("Generator") : ZORISpecObject_var(frtc);
    return HandOut(found, generator);
  }
  // Only the feature in "Generator" gets a yes. The two methods are not mirror images: a result
  // that GetInternalGeneratorFeature names as its own generator still gets FALSE here, unless it
  // is that feature. A no is an answer and not a failure, hence S_OK either way.
  HRESULT IsInternalGeneratorFeatureOf(ZORISpecObject* feature, ZORBoolean& answer) const override {
    answer = feature->IsEqual(Read("Generator")) ? TRUE : FALSE;
    return S_OK;
  }
  // This method and the next two leave their output parameters untouched, so callers have to look
  // at the code first.
  HRESULT GetFRTC(ZORISpecObject*, ZORISpecObject**) const override { return E_NOTIMPL; }
  HRESULT GetAllInternalGeneratorFeature(ZORListValZORBaseUnknown_var&,
                                         ZORListValZORBaseUnknown_var**) const override {
    return E_NOTIMPL;
  }
  HRESULT GetInternalGeneratorFeatureINContextAttribute(ZORISpecObject*, ZORISpecAttrAccess**,
                                                        ZORISpecAttrKey**) const override {
    return E_NOTIMPL;
  }

 private:
  ZORISpecObject_var Read(const char* name) const {
    const ZORISpecAttrAccess_var access(GetImpl());
    ZORISpecObject_var held;
    access->GetSpecObject(KeyNamed(access, name), 0, held.Receive());
    return held;
  }
};
ZOR_REGISTER_BOA(ZORIFmFuncSpecWithInternal, ZOREFmFuncSpecWithInternalTestWithGenerator)

class ZORESketchTestSketch : public ZORExtension<ZORESketchTestSketch, ZORISketch> {
 public:
  static constexpr ZORClassInfo Info{4, ZORISketch::MetaObject, {"TestSketch"}};

  HRESULT SetSupport(ZORIBRepAccess*, int, int) override { return E_NOTIMPL; }
  // Reads the nine numbers of "Axis" in the order in which SetAbsoluteAxisData writes them:
  // entries 1 to 3 are the origin, 4 to 6 the first direction and 7 to 9 the second. Each array
  // must have room for three values.
  HRESULT GetAbsoluteAxisData(double* origin, double* first, double* second) override {
    const ZORISpecAttrAccess_var access(this);
    ZORListValdouble axis;
    // Compares with S_OK instead of testing for failure, so that S_FALSE also ends here and the
    // loop doesn't index a list that wasn't filled.
    if (access->GetListDouble(KeyNamed(access, "Axis"), axis) != S_OK) return E_FAIL;
    for (int i = 0; i < 3; ++i) {
      // The list counts from 1 and the arrays from 0. For i = 2 the entries are 3, 6 and 9, the
      // last of each triple.
      origin[i] = axis[i + 1];
      first[i] = axis[i + 4];
      second[i] = axis[i + 7];
    }
    return S_OK;
  }
  HRESULT SetAbsoluteAxisData(const double* origin, const double* first, const double* second) override {
    const ZORISpecAttrAccess_var access(this);
    ZORListValdouble axis;
    // The order of the three vectors fixes the layout that GetAbsoluteAxisData relies on:
    // `second[0]` becomes entry 7. Change both methods together.
    for (const double* const vector : {origin, first, second}) {
      for (int i = 0; i < 3; ++i) axis.Append(vector[i]);
    }
    return access->SetListDouble(KeyNamed(access, "Axis"), axis);
  }
};
ZOR_REGISTER_BOA(ZORISketch, ZORESketchTestSketch)

class ZOREMf3DBehaviorTestDatum : public ZORExtension<ZOREMf3DBehaviorTestDatum, ZORMf3DBehaviorAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMf3DBehavior::MetaObject, {"TestDatum"}};

  // S_OK is the yes here, whatever the feature holds. Other questions go to the adapter.
  HRESULT IsAShape() override { return S_OK; }
  HRESULT IsADatum() override { return S_OK; }
};
ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZOREMf3DBehaviorTestDatum)

class ZORECstTestConstraint : public ZORExtension<ZORECstTestConstraint, ZORICst> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICst::MetaObject, {"TestConstraint"}};

  HRESULT GetElement(int rank, ZORBaseUnknown*& element) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var constrained;
    // Only rank 1 has an element. For any other rank the attribute isn't read, and a null handle
    // goes to HandOut.
    if (rank == 1) access->GetSpecObject(KeyNamed(access, "Element"), 0, constrained.Receive());
    ZORBaseUnknown_var answer(constrained);
    return HandOut(answer, element);
  }
};
ZOR_REGISTER_BOA(ZORICst, ZORECstTestConstraint)
