#include "TrevalonErrorServices.h"

#include <algorithm>
#include <sstream>
#include <string>
#include <vector>

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "InternalError.h"
#include "PlaceInPart.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonNLSBasicServices.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORIAlias.h"
#include "ZORIBRepAccess.h"
#include "ZORICFS.h"
#include "ZORICFSReference.h"
#include "ZORIFunctionalSet.h"
#include "ZORIMfBRep.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMbiInputError.h"
#include "ZORMbiInternalError.h"
#include "ZORMfErrUpdateCycle.h"
#include "ZORMsgCatalog.h"
#include "ZORPathElement.h"
#include "ZORTrace.h"

namespace {

constexpr const char* Catalog = "Trevalon";
constexpr const char* NoName = "Unknown?";

template <class Error>
Error* NewHostError(const char* catalog, const char* msgId, ZORErrorType type, HRESULT code, const char* file,
                    int line) {
  auto* const error = new Error(msgId, catalog);
  error->SetReturnCode(code);
  error->SetInformationOnErrorType(type);
  error->Setup(file, line);
  return error;
}

ZORUnicodeString AliasOrDisplayName(const ZORISpecObject_var& feature) {
  if (const ZORIAlias_var alias{feature}) return alias->GetAlias();
  return feature->GetDisplayName();
}

ZORUnicodeString AliasOr(ZORBaseUnknown* object, const char* otherwise) {
  const ZORIAlias_var alias(object);
  return alias ? alias->GetAlias() : ZORUnicodeString(otherwise);
}

// A root functional set is known to the designer as the main functional set that holds it.
ZORISpecObject_var SetKnownToDesigner(const ZORISpecObject_var& feature) {
  if (!ZORIFunctionalSet_var(feature) || !IsARootSet(feature)) return feature;
  const ZORISpecObject_var mainSet = MainSetOf(feature);
  return mainSet ? mainSet : feature;
}

// Body, name and version of a combining shape, as in "Body.2_[CFS.1(V3)]".
ZORUnicodeString NameOfCFS(const ZORISpecObject_var& cfs) {
  const int version = ZORICFSReference_var(cfs) ? -1 : CFSVersionOf(cfs);
  ZORUnicodeString versionText = "Unknown Version";
  if (version != -1) versionText.BuildFromNum(version);
  const ZORUnicodeString name = cfs->GetDisplayName() + "(V" + versionText + ")";

  const ZORISpecObject_var bodyFeature(BodyOf(cfs));
  const ZORUnicodeString bodyName = bodyFeature ? AliasOrDisplayName(bodyFeature) : ZORUnicodeString();
  return bodyName.IsEmpty() ? name : bodyName + "_[" + name + "]";
}

void NameFeature(const ZORISpecObject_var& feature, ZORUnicodeString& kind, ZORUnicodeString& name,
                 int* isReplaced) {
  const ZORISpecObject_var visible = TrevalonErrorServices::GetVisibleFeature(feature);
  if (!visible) {
    name = NoName;
    return;
  }
  if (isReplaced && !(visible == feature)) *isReplaced = 1;
  const ZORISpecObject_var knownFeature = SetKnownToDesigner(visible);
  const bool showsCFS = TrevalonDynamicFlagsServices::ShowCFSForDebug() && ZORICFS_var(knownFeature);
  name = showsCFS ? NameOfCFS(knownFeature) : AliasOrDisplayName(knownFeature);
  kind = TrevalonNLSBasicServices::GetNLSIdentificator(knownFeature);
}

ZORUnicodeString NameOfPath(ZORBaseUnknown* object) {
  const auto path = ZORPathElement_var::Adopt(TrevalonBaseUIServices::CastToPathElement(object));
  if (!path) return NoName;
  ZORUnicodeString text;
  TrevalonBaseUIServices::ConvertPathElementToString(path, text);
  return text;
}

int NumberIn(const ZORUnicodeString& text) {
  int number = 0;
  text.ConvertToNum(&number);
  return number;
}

// How many names a line of a message has: more in a long list, so that the panel doesn't get too high.
std::size_t NamesInALine(std::size_t listed, int onePerLine) {
  if (onePerLine >= 1 || listed < 3) return 1;
  if (listed <= 8) return 3;
  return listed <= 15 ? 4 : 5;
}

// Writes the names of the listed features, each name once.
template <class List>
HRESULT JoinNames(const List& list, ZORUnicodeString& text, int onePerLine, ZORBoolean ownName) {
  const std::size_t namesInALine = NamesInALine(static_cast<std::size_t>(list.Size()), onePerLine);
  std::vector<ZORUnicodeString> joinedNames;
  std::size_t countInLine = 0;
  text = "";
  for (const auto& entry : list) {
    const ZORBaseUnknown_var object(entry);
    ZORUnicodeString kind;
    ZORUnicodeString name;
    TrevalonErrorServices::GetValidName(object, kind, name, nullptr, ownName);
    if (std::ranges::find(joinedNames, name) != joinedNames.end()) continue;
    if (!joinedNames.empty()) text.Append(", ");
    joinedNames.push_back(name);
    if (countInLine == namesInALine) {
      text.Append("\n");
      countInLine = 0;
    }
    if (name.IsEmpty()) continue;
    text.Append(name);
    ++countInLine;
  }
  return S_OK;
}

}  // namespace

ZORInputError* TrevalonErrorServices::CreateFmInputError(const char* catalog, const char* msgId,
                                                         ZORErrorType type, HRESULT code, const char* file,
                                                         int line) {
  return NewHostError<ZORMbiInputError>(catalog, msgId, type, code, file, line);
}
ZORInputError* TrevalonErrorServices::CreateFmInputError(const char* msgId, ZORErrorType type, HRESULT code,
                                                         const char* file, int line) {
  return CreateFmInputError(Catalog, msgId, type, code, file, line);
}
ZORInputError* TrevalonErrorServices::CreateFmInputError(const char* msgId, const char* file, int line) {
  return CreateFmInputError(Catalog, msgId, ZORErrorTypeError, E_FAIL, file, line);
}

ZORInternalError* TrevalonErrorServices::CreateFmInternalError(const char* catalog, const char* msgId,
                                                               ZORErrorType type, HRESULT code,
                                                               const char* file, int line) {
  return NewHostError<ZORMbiInternalError>(catalog, msgId, type, code, file, line);
}
ZORInternalError* TrevalonErrorServices::CreateFmInternalError(const char* msgId, ZORErrorType type,
                                                               HRESULT code, const char* file, int line) {
  return CreateFmInternalError(Catalog, msgId, type, code, file, line);
}
ZORInternalError* TrevalonErrorServices::CreateFmInternalError(const char* msgId, const char* file,
                                                               int line) {
  return CreateFmInternalError(Catalog, msgId, ZORErrorTypeError, E_FAIL, file, line);
}

ZORUnicodeString TrevalonErrorServices::BuildFmMessage(const ZORString& catalog, const ZORString& key,
                                                       ZORUnicodeString* parameters, int count) {
  const ZORUnicodeString message = ZORMsgCatalog::BuildMessage(catalog, key, parameters, count);
  Assume(!message.IsEmpty(), "LengthMessage > 0");
  return message;
}
ZORUnicodeString TrevalonErrorServices::BuildFmMessage(const ZORString& key, ZORUnicodeString* parameters,
                                                       int count) {
  return BuildFmMessage(Catalog, key, parameters, count);
}

void TrevalonErrorServices::GetValidName(ZORBaseUnknown* object, ZORUnicodeString& kind,
                                         ZORUnicodeString& name, int* isReplaced, ZORBoolean ownName) {
  kind = "";
  name = NoName;
  if (isReplaced) *isReplaced = 0;
  if (!object) return;

  if (const ZORIMfBRep_var selection{object}) {
    name = AliasOr(object, "Brep");
    if (ZORIAlias_var(object)) kind = TrevalonNLSBasicServices::GetNLSIdentificator(object);
  } else if (const ZORISpecObject_var feature{object}) {
    if (!ownName) return NameFeature(feature, kind, name, isReplaced);
    name = AliasOrDisplayName(feature);
    kind = TrevalonNLSBasicServices::GetNLSIdentificator(feature);
  } else if (ZORIBRepAccess_var(object)) {
    name = AliasOr(object, "Brep");
    if (ZORIAlias_var(object)) kind = name;
  } else {
    name = NameOfPath(object);
  }
}

ZORUnicodeString TrevalonErrorServices::GetBasicName(ZORBaseUnknown* object) {
  ZORUnicodeString kind;
  ZORUnicodeString name;
  GetValidName(object, kind, name, nullptr, FALSE);
  return name;
}

HRESULT TrevalonErrorServices::CreateStringFromFtrList(const ZORListValZORBaseUnknown_WR& list,
                                                       ZORUnicodeString& text, int onePerLine,
                                                       ZORBoolean ownName) {
  return JoinNames(list, text, onePerLine, ownName);
}
HRESULT TrevalonErrorServices::CreateStringFromFtrList(const ZORListValZORBaseUnknown_var& list,
                                                       ZORUnicodeString& text, int onePerLine,
                                                       ZORBoolean ownName) {
  return JoinNames(list, text, onePerLine, ownName);
}
HRESULT TrevalonErrorServices::CreateStringFromFtrList(const ZORListValZORISpecObject_var& list,
                                                       ZORUnicodeString& text, int onePerLine,
                                                       ZORBoolean ownName) {
  return JoinNames(list, text, onePerLine, ownName);
}
HRESULT TrevalonErrorServices::CreateStringFromFtrList(ZORListValZORBaseUnknown_WR* list,
                                                       ZORUnicodeString& text, int onePerLine,
                                                       ZORBoolean ownName) {
  return JoinNames(list ? *list : ZORListValZORBaseUnknown_WR(), text, onePerLine, ownName);
}
HRESULT TrevalonErrorServices::CreateStringFromFtrList(ZORListValZORBaseUnknown_var* list,
                                                       ZORUnicodeString& text, int onePerLine,
                                                       ZORBoolean ownName) {
  return JoinNames(list ? *list : ZORListValZORBaseUnknown_var(), text, onePerLine, ownName);
}
HRESULT TrevalonErrorServices::CreateStringFromFtrList(ZORListValZORISpecObject_var* list,
                                                       ZORUnicodeString& text, int onePerLine,
                                                       ZORBoolean ownName) {
  return JoinNames(list ? *list : ZORListValZORISpecObject_var(), text, onePerLine, ownName);
}

void TrevalonErrorServices::ShowDebugMsgInfo(const ZORUnicodeString& text) {
  if (text.IsEmpty() || !ZORMbiErrorServices::DebugErrorActif()) return;
  const ZORUnicodeString rule = "### DebugInfo " + std::string(60, '#');
  for (const ZORUnicodeString& line : {rule, "### DebugInfo : " + text, rule}) {
    ZORTrace(ZORTraceKind::Information, line);
  }
}

HRESULT TrevalonErrorServices::GetFmUpdateErrorType(ZORError* error, ZORFmUpdateErrorType& type) {
  type = ZORFmUpdateErrorType_None;
  if (!error || error->IsNull()) return ArgumentError();
  if (!ZORMbiErrorServices::CastToZORMfErrUpdate(error)) return S_FALSE;
  const bool isCycle = error->IsAKindOf(ZORMfErrUpdateCycle::ClassName());
  type = isCycle ? ZORFmUpdateErrorType_UpdateCycle : ZORFmUpdateErrorType_UpdateError;
  return S_OK;
}

// Writes the error as in "<[1,ZORMbiErrUpdate,ZORFmERR_0004,1][The text]>".
HRESULT TrevalonErrorServices::CreateFMErrorInfosString(ZORError* error, ZORUnicodeString& infos) {
  infos = "";
  ZORFmUpdateErrorType updateType = ZORFmUpdateErrorType_None;
  const HRESULT typed = GetFmUpdateErrorType(error, updateType);
  if (Failed(typed)) return typed;
  infos = "<[" + std::to_string(updateType) + "," + error->IsA() + "," + error->GetMsgId() + "," +
          std::to_string(error->GetInformationOnErrorType()) + "][" + error->GetNLSMessage().GetText() + "]>";
  return S_OK;
}

HRESULT TrevalonErrorServices::ReadFMErrorInfosString(const ZORUnicodeString& infos,
                                                      ZORFmUpdateErrorType& updateType,
                                                      ZORUnicodeString& className, ZORUnicodeString& msgId,
                                                      ZORErrorType& type, ZORUnicodeString& message) {
  updateType = ZORFmUpdateErrorType_None;
  type = ZORErrorTypeError;
  className = msgId = message = "";
  if (infos.IsEmpty()) return ArgumentError();

  const std::string& text = infos.GetText();
  const std::size_t middle = text.find("][");
  const std::size_t end = text.rfind("]>");
  if (!text.starts_with("<[") || middle == std::string::npos || end == std::string::npos ||
      end < middle + 3) {
    return E_FAIL;
  }
  std::istringstream head(text.substr(2, middle - 2));
  std::string updateTypeText;
  std::string classText;
  std::string msgIdText;
  std::string typeText;
  std::getline(head, updateTypeText, ',');
  std::getline(head, classText, ',');
  std::getline(head, msgIdText, ',');
  std::getline(head, typeText);
  if (updateTypeText.empty() || classText.empty() || typeText.empty()) return E_FAIL;

  updateType = static_cast<ZORFmUpdateErrorType>(NumberIn(updateTypeText));
  className = classText;
  msgId = msgIdText;  // empty for an error without message of its own
  type = static_cast<ZORErrorType>(NumberIn(typeText));
  message = text.substr(middle + 2, end - middle - 2);
  return S_OK;
}
