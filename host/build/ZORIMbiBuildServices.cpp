#include "ZORIMbiBuildServices.h"

#include "BuildSteps.h"
#include "ModelerCall.h"
#include "ZORBody.h"
#include "ZORBrpGraph.h"
#include "ZORBrpScope.h"
#include "ZORContextForFastRun.h"
#include "ZORFeature.h"
#include "ZORGeoFactory.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfGNServices.h"
#include "ZOROmxAny.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"
#include "ZORTopData.h"
#include "ZORVGXJournalList.h"
#include "ZORWOmxBinaryStream.h"

namespace {

const modeler::BodyRef& ShapeOf(const ZORBody_var& body) {
  static const modeler::BodyRef none;
  return body ? body->GetShape() : none;
}

modeler::Operation OperationOf(ZORMbiBooleanOperationType type) {
  if (type == ZORMbiBooleanOperationType_Remove) return modeler::Operation::Remove;
  if (type == ZORMbiBooleanOperationType_Intersection) return modeler::Operation::Intersect;
  return modeler::Operation::Add;
}

// A missing operand counts as empty: added or removed, it changes nothing; removing from it, or intersecting
// with it, gives nothing. `former` is what the operator did in the last build, if that is known.
modeler::BodyRef CombineShapes(const modeler::Work* former, const modeler::BodyRef& first,
                               const modeler::BodyRef& second, modeler::Operation operation) {
  if (first && second) {
    return former ? modeler::CombineAgain(*former, first, second)
                  : modeler::Combine(first, second, operation);
  }
  if (operation == modeler::Operation::Intersect) return {};
  return first || operation == modeler::Operation::Remove ? first : second;
}

// Some builds make an operand anew each time. When it has the same faces as before, the former one is used,
// so that it doesn't count as changed.
const modeler::BodyRef& FormerIfSame(const modeler::Work& former, const modeler::BodyRef& second,
                                     unsigned int maker) {
  const bool isSame = former.second && second && modeler::SameFaces(*former.second, *second, maker);
  return isSame ? former.second : second;
}

class BuildServices : public ZORIMbiBuildServices {
 public:
  ZORBoolean BasicFastRunModeActivated() override { return FALSE; }
  ZORBoolean FastRunModeActivated() override { return TRUE; }
  HRESULT BeforeCreateProcReport(ZORBaseUnknown* feature, int, ZORBaseUnknown*) override {
    return CheckReportPossible(feature);
  }
  HRESULT BeforeStoreProcReport(ZORBaseUnknown* feature, int, ZORBaseUnknown*) override {
    return CheckReportPossible(feature);
  }

  HRESULT CreateBooleanOperation(ZORBaseUnknown* feature, ZORTopData* data, const ZORBody_var& first,
                                 const ZORBody_var& second, ZORMbiBooleanOperationType type, unsigned int,
                                 ZORMfStoreProcReportType& store, ZORBody_var& result) override {
    const ZORBody_var keptFirst = first, keptSecond = second;  // `result` may be the same handle as either
    result = nullptr;
    store = ZORMfStoreProcReportType_Default;
    const ZORBrpGraph* const graph = ZORBrpGraph::Of(feature);
    if (!graph || type <= ZORMbiBooleanOperationType_None) return E_INVALIDARG;
    if (type > ZORMbiBooleanOperationType_Assemble) return E_NOTIMPL;

    ZORVGXJournalList* const journal = data ? data->GetJournal() : nullptr;
    if (journal) journal->MarkEmptyResult(false);
    ZORGeoFactory* const factory = graph->GetFactory();
    modeler::Work work{OperationOf(type), ShapeOf(keptFirst), ShapeOf(keptSecond), {}};
    const modeler::Work* const former = journal ? journal->FindFormerWork(work.operation) : nullptr;
    if (former) work.second = FormerIfSame(*former, work.second, journal->GetMaker());
    work.result =
        CallModeler(factory, [&] { return CombineShapes(former, work.first, work.second, work.operation); });
    if (journal) {
      journal->MarkEmptyResult(!work.result);
      journal->Remember(work);
    }
    if (!work.result) return S_FALSE;  // nothing is left
    result = ZORBody_var::Adopt(new ZORBody(factory, work.result));
    const auto hasNewFaces = [](const ZORBody_var& body) { return body && body->HasNewFaces(); };
    result->SetHasNewFaces(hasNewFaces(keptFirst) || hasNewFaces(keptSecond));
    return S_OK;
  }

  // Tells the context what the last build was given and made, and what the inputs are like by now.
  HRESULT GNPrepareForFastUpdate(ZORBaseUnknown* holder, ZORContextForFastRun* context,
                                 ZORUnicodeString& message, ZORBaseUnknown*, const int&, int) override {
    if (!holder || !context) return E_INVALIDARG;
    message = "";
    ZORBrpScope* const result = ZORMfGNServices::GetScope(holder, nullptr, 0);
    if (!result || !result->GetRecord().journal) {
      return Refuse(*context, message = "The last build is not known");
    }
    const ZORBuildRecord& record = result->GetRecord();
    for (const ZORInputRecord& input : record.inputs) {
      ZORFeature* const feature = ZORFeature::Behind(input.feature.Get());
      const ZORInputRecord inputNow = feature ? ZORInputRecord::Of(*feature) : ZORInputRecord();
      if (!input.body && !inputNow.body) {
        if (input == inputNow) continue;
        return Refuse(*context, message = "An input without shape has changed");
      }
      if (!input.body || !inputNow.body) return Refuse(*context, message = "An input got or lost its shape");
      context->AddInput(input.body, inputNow.body);
    }
    context->SetOldResult(result->GetBody(), record.journal.get(), 1);
    return S_OK;
  }

  HRESULT HasCompatibleVGXAlgoConfig(ZORBaseUnknown* feature, const GUID&, unsigned int,
                                     ZORBoolean& isCompatible) override {
    isCompatible = FALSE;
    if (!feature) return E_INVALIDARG;
    ZORSoftwareConfiguration_var stored;
    int toStore = 0;
    int status = 0;
    const HRESULT code =
        ZORMfAlgoConfigServices::ReadConfigurationInfos(feature, stored.Receive(), toStore, status);
    const auto newConfiguration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
    isCompatible = stored && stored->GetVersion() == newConfiguration->GetVersion();
    return code;
  }

  HRESULT InitializeFastRunContext(ZORIMbiUpdateDataCollector*, ZORMbiInitFastRunSpecInputData&,
                                   ZORContextForFastRun* context) override {
    return RefuseFastRun(context, nullptr);
  }

  HRESULT ManageModificationLevel(ZORBaseUnknown* feature, ZORSoftwareModification& modification,
                                  short& level, ZORBoolean& flag, unsigned char) override {
    level = 0;
    flag = FALSE;
    if (!feature) return E_INVALIDARG;
    level = LevelOfModification(feature, modification);
    flag = level > 0;
    return S_OK;
  }

  HRESULT OpenTransaction(ZORISpecObject* feature, ZORVGXOperatorRunTransaction*& transaction,
                          unsigned char) override {
    transaction = nullptr;
    return feature ? S_OK : E_INVALIDARG;
  }
  HRESULT CloseTransaction(ZORISpecObject* feature, ZORVGXOperatorRunTransaction*, unsigned char,
                           ZORListPtrZORVGXDiagnosis& diagnoses) override {
    diagnoses.RemoveAll();
    return feature ? S_OK : E_INVALIDARG;
  }
  HRESULT SetInterruptMode(ZORISpecObject* feature, ZORVGXOperatorRunTransaction*,
                           unsigned char (*&)(int, int)) override {
    return feature ? S_OK : E_INVALIDARG;
  }

  HRESULT ReadParameterValueListForFastRun(ZORBaseUnknown*, ZORBaseUnknown* holder, ZORISpecAttrKey* key,
                                           ZOROmxAny& values) override {
    values.Unset();
    const ZORISpecAttrAccess_var access(holder);
    if (!access || !key) return E_INVALIDARG;
    if (!access->IsValued(key)) return S_FALSE;
    _SEQUENCE_octet octets;
    if (Failed(access->GetOctetSequence(key, octets))) return E_FAIL;
    ZORWOmxBinaryStream stream(octets.GetItems().data(), static_cast<int>(octets.length()));
    return stream.ReadAny(values) ? S_OK : E_FAIL;
  }
  HRESULT ReadParameterValueListForFastRun(ZORIMbiUpdateDataCollector*, ZORMbiInitFastRunSpecInputData&,
                                           ZOROmxAny& values) override {
    values.Unset();
    return S_FALSE;
  }
  HRESULT StoreDataForFastRun(ZORIMbiUpdateDataCollector*, ZORMbiInitFastRunSpecInputData&) override {
    return S_OK;
  }

 private:
  static HRESULT Refuse(ZORContextForFastRun& context, const ZORUnicodeString& reason) {
    context.SetStatusImpossible(reason);
    return S_OK;
  }
};

}  // namespace

HRESULT ZORCreateZORIMbiBuildServices(ZORIMbiBuildServices*& services) {
  services = new BuildServices;
  return S_OK;
}
