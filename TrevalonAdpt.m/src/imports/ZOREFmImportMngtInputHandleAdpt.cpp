#include "ZOREFmImportMngtInputHandleAdpt.h"

#include "ArgumentError.h"
#include "TrevalonBRepServices.h"
#include "TrevalonImportIHServices.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORICFS.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Handles = TrevalonImportIHServices;

// Gives the copied handle the parameter values of its source, and selects on the import what the source
// selects. `synchronizing` is FALSE while the copy is new.
HRESULT TakeInputsOfSource(ZORBaseUnknown* copy, ZORISpecObject* source, ZORICFS* sourceCFS,
                           ZORICFS* targetCFS, ZORBoolean synchronizing, ZORBoolean forced) {
  if (!source || !sourceCFS || !targetCFS) return ArgumentError();
  return Failed(Handles::ManageExposedAttrKeys(copy, source, synchronizing, forced))
             ? E_FAIL
             : Handles::ManageBrepsAttrKeys(copy, source, sourceCFS, targetCFS, synchronizing, forced);
}

}  // namespace

HRESULT ZOREFmImportMngtInputHandleAdpt::CreateData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                    ZORICFS* targetCFS, ZORBoolean) {
  return TakeInputsOfSource(this, source, sourceCFS, targetCFS, FALSE, FALSE);
}
HRESULT ZOREFmImportMngtInputHandleAdpt::SynchronizeData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                         ZORICFS* targetCFS, int force) {
  return TakeInputsOfSource(this, source, sourceCFS, targetCFS, TRUE, static_cast<ZORBoolean>(force));
}
HRESULT ZOREFmImportMngtInputHandleAdpt::IsSynchronizedData(ZORISpecObject* source, ZORICFS* sourceCFS,
                                                            ZORICFS* targetCFS, ZORBoolean& synchronized) {
  synchronized = FALSE;
  return source && sourceCFS && targetCFS
             ? Handles::IsSynchronizedBrepsAttrKeys(this, source, sourceCFS, targetCFS, synchronized)
             : ArgumentError();
}

HRESULT ZOREFmImportMngtInputHandleAdpt::ImportBasicBRep(ZORBaseUnknown* element, ZORBaseUnknown* second,
                                                         ZORBaseUnknown* target, ZORICFS* sourceCFS,
                                                         ZORICFS* targetCFS, ZORIMfBRep* brep,
                                                         ZORIMfBRep** copy) {
  if (!target || !sourceCFS || !targetCFS || !brep || !copy) return ArgumentError();
  *copy = nullptr;
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0, status = 0;
  if (element)
    ZORMfAlgoConfigServices::ReadConfigurationInfos(element, configuration.Receive(), toStore, status);
  return TrevalonBRepServices::DuplicateBRep(element, configuration, second, target, sourceCFS, targetCFS,
                                             brep, copy);
}
HRESULT ZOREFmImportMngtInputHandleAdpt::ImportBasicParameter(ZORIKeshParm* source, ZORIKeshParm* target) {
  return TrevalonParameterBasicServices::CopyKeshParmValue(source, target, TRUE);
}
