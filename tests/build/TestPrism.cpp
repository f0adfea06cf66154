/*
 * Lets a prism specification build its results, and lets a test disturb that build at a chosen
 * stage. The integer attribute "Fault" of a feature picks the stage, and the function from
 * SetFault, shared by all prisms, decides what happens there. It therefore has to be set before
 * such a feature is updated. A second extension of the same type tells which attributes hold
 * results and hands them out by name.
 */
#include "TestPrism.h"

#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZOREBuildFuncSpecAdpt.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORGeoFactory.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

namespace {

testprism::MakeBody g_fault;
unsigned int g_behavior = 0;
// Counts from the start of the program and isn't reset here, so a test has to compare the values
// before and after.
int g_builds = 0;

}  // namespace

void testprism::SetFault(MakeBody fault) { g_fault = std::move(fault); }

// Replaces the extra bits of an earlier call; 0 takes them away. BuildBehavior adds them to those
// of the adapter, so they can't switch one of its bits off.
void testprism::SetBehavior(unsigned int more) { g_behavior = more; }

int testprism::CountBuilds() { return g_builds; }

class ZOREBuildTestPrism : public ZORExtension<ZOREBuildTestPrism, ZOREBuildFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIBuild::MetaObject, {"TestPrismSpecification"}};

  unsigned int BuildBehavior() override { return ZOREBuildFuncSpecAdpt::BuildBehavior() | g_behavior; }

  using ZOREBuildFuncSpecAdpt::GetFRTCContextForReport;
  HRESULT GetFRTCContextForReport(ZORBaseUnknown*, const ZORMbiBuildType&, ZORListValZORBaseUnknown_var&,
                                  ZORListValZORUnicodeString&) override {
    return S_OK;
  }

  HRESULT CreateFRTCBody(ZORBaseUnknown* frtc, const ZORMbiBuildType&, ZORTopData* data,
                         const ZORListValZORBaseUnknown_var&, const ZORListValZORBaseUnknown_var&,
                         ZORMfStoreProcReportType&, ZORBody_var& body) override {
    // Counted before the fault is looked at, so failed attempts count too.
    ++g_builds;
    if (GetFault() == testprism::Fault_InBody) return g_fault(frtc, data, body);
    // The dimensions come from the specification, but the factory belongs to the result that gets
    // the body.
    body = MakePrism(this, ZORMfBRepServices::GetGeoFactory(ZORISpecObject_var(frtc)), data);
    return S_OK;
  }

  HRESULT GetListOfFRTCToCompute(const ZORMbiBuildType& type,
                                 ZORListValZORISpecObject_var& frtcs) const override {
    // Fills the place of the body that the fault function expects. At this stage there is no
    // result and no data either, so the function gets null for both.
    ZORBody_var none;
    if (GetFault() == testprism::Fault_InList) return g_fault(nullptr, nullptr, none);
    return ZOREBuildFuncSpecAdpt::GetListOfFRTCToCompute(type, frtcs);
  }

  HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown* frtc,
                                                     const ZORListValZORBaseUnknown_var& inputs) override {
    ZORBody_var none;
    if (GetFault() == testprism::Fault_BeforeBody) return g_fault(frtc, nullptr, none);
    return ZOREBuildFuncSpecAdpt::InitUpdateDataCollectorWithProcReportInfos(frtc, inputs);
  }

 private:
  // The attribute holds one value, so a prism is disturbed at one stage at most.
  int GetFault() const {
    const ZORISpecAttrAccess_var access(GetImpl());
    return access->GetInteger(KeyNamed(access, "Fault"));
  }
};
ZOR_REGISTER_BOA(ZORIBuild, ZOREBuildTestPrism)

class ZOREDescriptionTestPrism
    : public ZORExtension<ZOREDescriptionTestPrism, ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"TestPrismSpecification"}};

  // Names just the operands whose attribute holds something, the first shape before the second.
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    const ZORISpecAttrAccess_var access(this);
    for (const char* operand : {prism::Shape, testprism::SecondShape}) {
      if (access->IsValued(KeyNamed(access, operand))) operands.Append(operand);
    }
    return S_OK;
  }
  // Detach hands the reference over to the caller, who has to release it.
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var held;
    access->GetSpecObject(KeyNamed(access, operand), 0, held.Receive());
    *frtc = held.Detach();
    return S_OK;
  }
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = key->GetName() == prism::Shape || key->GetName() == testprism::SecondShape;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREDescriptionTestPrism)
