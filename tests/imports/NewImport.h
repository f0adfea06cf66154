// AddImport puts a new import into a body, and notes in it the type and version of the body's combining
// shape. The import has no link and no results yet.
#pragma once

#include "DesignedPart.h"
#include "KeyNamed.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "ZORFmImportType.h"
#include "ZORIContainer.h"
#include "ZORIFmVersionMngt.h"
#include "ZOROsmSUHandler.h"

// Looks up the startup of this type in the catalog and makes an instance in the part's container.
// Adopt takes over the reference that Instanciate returns. The instance is in no body yet;
// AddImport sees to that.
inline ZORISpecObject_var MakeIn(const DesignedPart& part, const char* type, const char* catalog) {
  ZORISpecObject_var startup;
  ZOROsmSUHandler(type, "", catalog).RetrieveSU(startup);
  return ZORISpecObject_var::Adopt(
      startup->Instanciate("Import", TrevalonBasicServices::GetSpecContainer(part.GetPart())));
}

inline ZORISpecObject_var AddImport(const DesignedPart& part, const ZORISpecObject_var& body,
                                    const char* type = "ImportFunctionalSpecification",
                                    const char* catalog = "TrevalonFeatures.feat") {
  const ZORISpecObject_var import = MakeIn(part, type, catalog);
  const ZORISpecAttrAccess_var access(import);
  ZORUnicodeString shape;
  // The result of GetCFSVersion isn't checked, so 0 is the starting value.
  int version = 0;
  TrevalonCFSServices::GetCFSType(body, shape);
  TrevalonCFSServices::GetCFSVersion(body, version, nullptr, "");
  access->SetInteger(KeyNamed(access, "_ImportType"), ZORFmImportType_FunctionalBody);
  access->SetString(KeyNamed(access, "_CFSType"), shape);
  ZORIFmVersionMngt_var(import)->SetVersion(version);
  // A new import gets the current level. Tests that need an older one overwrite it afterwards.
  TrevalonImportAttributesServices::SetCreationImportModifLevel(
      import, TrevalonImportServices::GetCurrentImportModifLevel());
  // The import joins the body last, when its type, shape, version and level are already written.
  DesignedPart::MoveInto(body, import);
  return import;
}
