/*
 * Builds the error objects and message texts that tell designers why an operation on features
 * failed, from a table whose rows are chosen by key while compiling. Each public function packs
 * its features and texts into a Subject and hands it, with a key, to NewError or NewMessage. These
 * check that the required features are there, turn the row's parameter letters into texts, let
 * TrevalonErrorServices create the result, and then show the debug text. A missing required
 * feature doesn't stop a call: the result then reports the missing input instead. The helpers keep
 * nothing between calls, so the functions can be called in any order.
 */
#include "TrevalonErrorObjServices.h"

#include <algorithm>
#include <filesystem>
#include <initializer_list>
#include <string>
#include <vector>

#include "BodyOf.h"
#include "ErrorMessages.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonGeometryServices.h"
#include "ZORDocument.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORFmIsUpdateInternalFuncElemErrorsMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORInputError.h"
#include "ZORInternalError.h"
#include "ZORMbiErrorServices.h"

namespace {

using Text = ZORUnicodeString;

// Where the caller raised the error. It travels unchanged from the public function to
// CreateFmInputError. The file name is only pointed to, not copied, so it must stay valid during
// the call, as a __FILE__ literal does.
struct CodePlace {
  const char* file;
  int line;
};

// The features and texts that fill a message.
struct Subject {
  // Both lists only refer to arrays that the compiler creates for the braces at the call. A
  // Subject written inside a call is therefore valid until that call's full expression ends, and
  // must not be stored for later. The order counts: the first feature is number 1 in the table's
  // parameters.
  std::initializer_list<ZORBaseUnknown*> features = {};
  // Texts are numbered apart from the features, so T1 is the first text however many features
  // there are. Unlike features, they are never checked for presence.
  std::initializer_list<Text> texts = {};
};

// Stands before every key of the table to give the message id, so key 0022A becomes
// ZORFmERR_0022A. The internal error 9999 isn't looked up in the table, and its id is written out
// in full where it is used.
constexpr const char* Prefix = "ZORFmERR_";

// A message of the table. Its key is looked up while compiling.
class Message {
 public:
  // Being consteval, the constructor accepts only keys known while compiling. A Message therefore
  // points to a row of the table and is never null, which is why the code below uses it without a
  // check.
  consteval Message(std::string_view key) : m_message(Find(key)) {}
  // Lets callers pass a plain literal such as "0025" where a Message is expected. Without it, the
  // literal would need two conversions of class type in a row, which the language doesn't do
  // implicitly.
  consteval Message(const char* key) : Message(std::string_view(key)) {}
  const ErrorMessage* operator->() const { return m_message; }
  std::string GetId() const { return Prefix + std::string(m_message->key); }

 private:
  static consteval const ErrorMessage* Find(std::string_view key) {
    // The loop must go by reference: the address of a copy would be gone after the return, while
    // the rows of the table stay. With two rows of the same key, the first one wins.
    for (const ErrorMessage& message : ErrorMessages) {
      if (message.key == key) return &message;
    }
    // Never runs in the program. A throw can't be part of a constant expression, so reaching it
    // while compiling stops the build at the call with the unknown key.
    throw "the table has no such message";
  }

  const ErrorMessage* m_message;
};

// Tells whether the first features, as many as the row requires, are all present. With required 2,
// {a, b, null} is complete and {a, null, b} isn't, so optional features must come last. The row
// must not require more features than the function passes, because the search doesn't look at the
// size of the list.
bool IsComplete(Message message, const Subject& subject) {
  const auto* const first = subject.features.begin();
  return std::find(first, first + message->required, nullptr) == first + message->required;
}

// Gives null for a missing feature, so that optional features can be passed through here without a
// check by the caller.
const ZORDocument* DocumentOf(ZORBaseUnknown* feature) {
  return feature ? TrevalonDocumentServices::GetDocument(feature, "") : nullptr;
}

// Features without a document are skipped, so they neither cause nor prevent a difference:
// documents A, none, B give true, and A, none, A give false. All features of the subject count,
// even those that the message doesn't name.
bool LieInSeveralDocuments(const Subject& subject) {
  const ZORDocument* knownDocument = nullptr;
  for (ZORBaseUnknown* const feature : subject.features) {
    const ZORDocument* const document = DocumentOf(feature);
    if (knownDocument && document && document != knownDocument) return true;
    // Keeping one document is enough: had an earlier one differed from it, the function would have
    // returned already.
    if (document) knownDocument = document;
  }
  return false;
}

Text WithFile(const Text& name, const ZORDocument* document) {
  const Text path = document ? document->StorageName() : Text();
  if (path.IsEmpty()) return name;
  return name + " (" + std::filesystem::path(path.GetText()).filename().string() + ")";
}

// Gives the text for one parameter of a row. T takes a text of the subject, K the kind of a
// feature, and any other letter is treated as N, its name. The index starts at 0.
Text ParameterText(char kind, std::size_t index, const Subject& subject) {
  // A text that the function didn't pass counts as empty. Functions that share a row can therefore
  // differ in whether they give its last text, as the two functions for 0033 do.
  if (kind == 'T') return index < subject.texts.size() ? subject.texts.begin()[index] : Text();
  // Here the index isn't checked, so a row may only use feature numbers that every function with
  // its key really passes. A feature beyond the required ones can still be null at this point.
  ZORBaseUnknown* const feature = subject.features.begin()[index];
  Text kindText;
  Text name;
  // One call fills both the kind and the name, and the letter then picks one of them. The last
  // argument is FALSE here; functions that want the feature's own name call GetValidName with TRUE
  // themselves and pass the result as a text.
  TrevalonErrorServices::GetValidName(feature, kindText, name, nullptr, FALSE);
  if (kind == 'K') return kindText;
  // Features of two documents often have the same names, so the files tell them apart.
  return LieInSeveralDocuments(subject) ? WithFile(name, DocumentOf(feature)) : name;
}

// Reads the table's parameters, as in "K1 N1 T1?": each has a letter, a digit, and a blank before the next
// parameter. With a question mark at the end, the last parameter is left out when it is empty.
std::vector<Text> ParametersOf(Message message, const Subject& subject) {
  std::vector<Text> parameters;
  // Each parameter takes three characters with its blank, so "K1 N1 T1?" is read at 0, 3 and 6.
  // The question mark at 8 is never taken for a letter, as the next start, 9, is past the end. A
  // second blank or a two-digit number would shift everything after it.
  for (std::size_t start = 0; start < message->parameters.size(); start += 3) {
    // The table counts from 1 and the lists from 0, so '1' gives 0 and '3' gives 2.
    const std::size_t index = static_cast<std::size_t>(message->parameters[start + 1] - '1');
    parameters.push_back(ParameterText(message->parameters[start], index, subject));
  }
  // Only the last parameter can be left out, since removing an earlier one would move those behind
  // it to other places. For "K1 N1 T1?" with an empty T1, two parameters remain.
  if (message->parameters.ends_with('?') && parameters.back().IsEmpty()) parameters.pop_back();
  return parameters;
}

// Reports that a function was called without what its message needs. The text comes from the row,
// or is made from the first four characters of the key, which drops the letter of a variant: 0022A
// gives "ZORFmERR_0022 invalid Input".
ZORError* NewMissingInputError(Message message) {
  const Text text = message->missingInput.empty()
                        ? Prefix + std::string(message->key.substr(0, 4)) + " invalid Input"  // number only
                        : Text(message->missingInput);
  // The place given is the one in this helper, not the caller's, so the text has to tell which
  // message was meant. NewError_Internal doesn't use the table or IsComplete, so reporting a
  // missing input can't lead back here.
  return TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, text);
}

// The common path of the functions that return an error object. It passes on the type and id from
// the row and the caller's place, then fills in the parameters.
ZORError* NewError(Message message, const CodePlace& place, const Subject& subject, const Text& debugText) {
  // Must come before ParametersOf, which would otherwise describe features that are absent. On
  // this way out the caller's debug text isn't shown; NewError_Internal shows the text about the
  // missing input instead.
  if (!IsComplete(message, subject)) return NewMissingInputError(message);
  // Only rows of type ZORErrorTypeError give a failure code. Every other type gets S_FALSE, which
  // is a success code for COM-style checks, so a caller can't detect such a message by testing the
  // code for failure.
  const HRESULT code = message->type == ZORErrorTypeError ? E_FAIL : S_FALSE;
  ZORError* const error = TrevalonErrorServices::CreateFmInputError(message.GetId().c_str(), message->type,
                                                                    code, place.file, place.line);
  error->SetNLSParameters(ParametersOf(message, subject));
  ZORMbiErrorServices::ShowDebugMsgInfo(debugText);
  return error;
}

// The counterpart of NewError for functions that return a text. It checks and fills the message in
// the same way, but has no type, code or place to pass on.
Text NewMessage(Message message, const Subject& subject, const Text& debugText) {
  if (!IsComplete(message, subject)) {
    // The missing input is written into the returned text itself, because there is no error object
    // to carry it. The result isn't empty, so callers that test for an empty text still take it
    // for a message. The debug text isn't shown.
    return "*** ERROR *** in Trevalon software Error **** " + Text(message->missingInput);
  }
  // Not const, because data() must give a pointer to texts that aren't const. The vector has to
  // outlive the call below, which gets only that pointer and the count.
  std::vector<Text> parameters = ParametersOf(message, subject);
  const Text text = TrevalonErrorServices::BuildFmMessage(message.GetId().c_str(), parameters.data(),
                                                          static_cast<int>(parameters.size()));
  ZORMbiErrorServices::ShowDebugMsgInfo(debugText);
  return text;
}

// Lists the names of the features, each once.
template <class List>
Text NamesOf(const List& features) {
  // The template lets callers pass the different list types, and also a pointer to a list, which
  // goes on as it is without being followed here.
  Text names;
  TrevalonErrorServices::CreateStringFromFtrList(features, names, -1, FALSE);
  return names;
}

// Joins the texts with commas, without the empty ones.
Text JoinWithCommas(const ZORListValZORUnicodeString& texts) {
  Text joined;
  // These lists count from 1 up to and including Size(), unlike the standard containers used
  // above.
  for (int position = 1; position <= texts.Size(); ++position) {
    if (texts[position].IsEmpty()) continue;
    // The comma depends on what has been joined so far, not on the position, so empty texts leave
    // no stray commas: "", "a", "", "b" gives "a, b".
    if (!joined.IsEmpty()) joined.Append(", ");
    joined.Append(texts[position]);
  }
  return joined;
}

// Turns a body into a text, so it reaches the message as a T parameter. IsComplete therefore
// doesn't see whether the body was there.
Text TagOf(ZORBaseUnknown* object) {
  Text tag;
  TrevalonGeometryServices::GetVGXTagStr(object, tag);
  return tag;
}

// Counts the entries of the list, including those whose element no longer exists. LinesOf skips
// these, so a message can tell of 3 elements and list only 2 lines.
Text CountOf(const ZORListValZORBaseUnknown_WR& elements) { return std::to_string(elements.Size()); }

// Gives the word that goes into the messages about moving elements. The default position reads as
// "After", and a value without a case gives an empty text.
Text WordFor(ZORMbiPositionForInsertion position) {
  switch (position) {
    case ZORMbiPositionForInsertion_Default:
    case ZORMbiPositionForInsertion_After:
      return "After";
    case ZORMbiPositionForInsertion_Before:
      return "Before";
    case ZORMbiPositionForInsertion_Inside:
      return "Inside";
    default:
      return "";
  }
}

// Writes the messages of the elements that still exist, each on a line of its own.
Text LinesOf(const ZORListValZORBaseUnknown_WR& elements, const ZORListValZORUnicodeString& messages) {
  // The two lists belong together by position: the message at 2 is about the element at 2. The
  // message list must therefore be at least as long as the element list.
  Text lines;
  for (int position = 1; position <= elements.Size(); ++position) {
    // An element is skipped when it is gone or when its message is empty, so no blank lines
    // appear. Each line that is written ends with a line break, the last one too.
    if (elements[position].Get() && !messages[position].IsEmpty()) lines.Append(messages[position] + "\n");
  }
  return lines;
}

// What designers are told when elements inside a functional specification weren't updated.
enum class InternalErrorCause {
  None,  // the elements that failed gave only warnings
  // Also stands for lists that don't match, for no recorded failure at all, and for errors that
  // are neither an update error nor a cycle.
  Unknown,
  UnresolvedWithInputs,  // selections find no geometry any more, and depend on features outside
  Unresolved,            // selections find no geometry any more
  Inputs,                // inputs have failed, or the elements need each other
  Refused,               // elements can't follow new inputs
};

// Finds the one cause that the designer is told for all elements that failed. The cause is unknown when the
// error of any element can't be read.
InternalErrorCause CauseOf(const ZORFmIsUpdateInternalFuncElemErrorsMngt& errors) {
  // The lists are read in pairs, elements with their error texts and refused elements with their
  // messages. The steps below go from doubt to certainty: first whether the records can be relied
  // on, then whether there is an error at all, and only then which cause it has.
  const int failedCount = errors.elementsInError.Size();
  const int refusedCount = errors.elementsWithMessage.Size();
  if (failedCount != errors.errorInfos.Size() || refusedCount != errors.messages.Size())
    return InternalErrorCause::Unknown;
  // Refusals are told only when no element failed. As soon as one did, the refused elements no
  // longer affect the result, apart from the size check above.
  if (failedCount == 0) return refusedCount > 0 ? InternalErrorCause::Refused : InternalErrorCause::Unknown;

  int readCount = 0;
  bool isError = false;
  bool isUpdateError = false;
  bool isCycle = false;
  for (int position = 1; position <= failedCount; ++position) {
    // These start anew for each element, so nothing read for one can be taken for the next. The
    // type starts as an error, so if the call leaves it alone, the element doesn't pass for a mere
    // warning.
    ZORFmUpdateErrorType updateType = ZORFmUpdateErrorType_None;
    ZORErrorType type = ZORErrorTypeError;
    Text className;
    Text msgId;
    Text message;
    const Text& infos = errors.errorInfos[position];
    // An element that is gone, has no error text or has one that can't be read is left out of
    // readCount. That alone makes the result unknown after the loop.
    if (!errors.elementsInError[position].Get() || infos.IsEmpty() ||
        Failed(TrevalonErrorServices::ReadFMErrorInfosString(infos, updateType, className, msgId, type,
                                                             message))) {
      continue;
    }
    ++readCount;
    // The three flags gather over all elements, so a single cycle or a single real error among
    // many warnings is enough to set them.
    isUpdateError |= updateType == ZORFmUpdateErrorType_UpdateError;
    isCycle |= updateType == ZORFmUpdateErrorType_UpdateCycle;
    isError |= type == ZORErrorTypeError || type == ZORErrorTypeSevere;
  }
  // With 3 failed elements and 2 readable errors the cause is unknown, even if one of the two is a
  // cycle, because the third might have another cause.
  if (readCount != failedCount) return InternalErrorCause::Unknown;
  // Comes before the cycle test, so a cycle that was only reported as a warning gives None and not
  // Inputs.
  if (!isError) return InternalErrorCause::None;
  // A cycle outweighs the other update errors: elements that need each other are told even if some
  // selections also find no geometry.
  if (isCycle) return InternalErrorCause::Inputs;
  if (!isUpdateError) return InternalErrorCause::Unknown;
  // An update error without lost selections is put down to the inputs. Otherwise the outside
  // features decide: 2 lost selections with 1 such input give UnresolvedWithInputs, with none
  // Unresolved.
  if (errors.unresolvedBReps.Size() == 0) return InternalErrorCause::Inputs;
  return errors.unresolvedBRepInputs.Size() > 0 ? InternalErrorCause::UnresolvedWithInputs
                                                : InternalErrorCause::Unresolved;
}

// Reads the key of an error from the name of its function: "0013" from "NewError_0013_...".
constexpr std::string_view KeyIn(std::string_view service) { return service.substr(9, 4); }

}  // namespace

// Most errors differ only in their number. Each macro defines the function that makes one of them, and is
// named after what fills the message.
#define ON_FEATURE(service)                                                                        \
  ZORError* TrevalonErrorObjServices::service(const char* file, int line, ZORBaseUnknown* feature, \
                                              const ZORUnicodeString& debugText) {                 \
    return NewError(KeyIn(#service), {file, line}, {{feature}}, debugText);                        \
  }
// The features keep the order of the arguments, so K1 and N1 describe the first and K2 and N2 the
// second. The required count of the row decides whether the second may be null.
#define ON_TWO_FEATURES(service)                                                                           \
  ZORError* TrevalonErrorObjServices::service(const char* file, int line, ZORBaseUnknown* first,           \
                                              ZORBaseUnknown* second, const ZORUnicodeString& debugText) { \
    return NewError(KeyIn(#service), {file, line}, {{first, second}}, debugText);                          \
  }
// The empty braces stand for the features. Rows used through this macro must therefore require no
// feature and name only T parameters.
#define ON_TWO_TEXTS(service)                                                                            \
  ZORError* TrevalonErrorObjServices::service(const char* file, int line, const ZORUnicodeString& first, \
                                              const ZORUnicodeString& second,                            \
                                              const ZORUnicodeString& debugText) {                       \
    return NewError(KeyIn(#service), {file, line}, {{}, {first, second}}, debugText);                    \
  }
// As with two texts, there are no features, and the row can go up to T3.
#define ON_THREE_TEXTS(service)                                                                              \
  ZORError* TrevalonErrorObjServices::service(const char* file, int line, const ZORUnicodeString& first,     \
                                              const ZORUnicodeString& second, const ZORUnicodeString& third, \
                                              const ZORUnicodeString& debugText) {                           \
    return NewError(KeyIn(#service), {file, line}, {{}, {first, second, third}}, debugText);                 \
  }
// Nothing fills the message, so the row's parameters must be empty or T parameters, which come out
// empty. The debug text is shown but isn't part of the message.
#define PLAIN(service)                                                             \
  ZORError* TrevalonErrorObjServices::service(const char* file, int line,          \
                                              const ZORUnicodeString& debugText) { \
    return NewError(KeyIn(#service), {file, line}, {}, debugText);                 \
  }

// The name of the function chooses the row: the key is the four characters after "NewError_", so
// NewError_0018_ComputingErrorInvalidType uses 0018. What follows has no effect on the message. A
// new entry needs a row with its number, or the build stops, and a declaration in the class with
// the parameters of its macro.
ON_FEATURE(NewError_0001_INFO_TheBodyIsNotEmpty)
ON_FEATURE(NewError_0002_TheBodyIsNotEmpty)
ON_FEATURE(NewError_0004_ComputingError)
ON_FEATURE(NewError_0005_InvalidCFSType)
ON_FEATURE(NewError_0006_InvalidCFSVersion)
ON_FEATURE(NewError_0010_DatumizeError)
ON_FEATURE(NewError_0011_ComputingError)
ON_FEATURE(NewError_0012_ComputingErrorBadConfig)
ON_FEATURE(NewError_0017_CreateFuncSetKO)
ON_FEATURE(NewError_0018_ComputingErrorInvalidType)
ON_FEATURE(NewError_0019_PasteFuncSetKO)
ON_FEATURE(NewError_0020_ChangeFuncSetKO)
ON_FEATURE(NewError_0022_ChangeFuncBodyKO)
ON_FEATURE(NewError_0023_ComputingErrorBadVersion)
ON_FEATURE(NewError_0024_ImpossibleUpgrade)
ON_FEATURE(NewError_0026_ImpossibleImportUpgradeOnSynchro)
ON_FEATURE(NewError_0027_TheBodyIsNotCompatible)
ON_FEATURE(NewError_0028_INFO_TheBodyIsNotCompatible)
ON_FEATURE(NewError_0029_ReimpactedByErrorInUpdate)
ON_FEATURE(NewError_0030_NotAuthorizedInThisVersion)
ON_FEATURE(NewError_0040_InvalidFuncElem)
ON_FEATURE(NewError_0042_ImpossibleInitialisation)
ON_FEATURE(NewError_0046_CanBeCopied)
ON_FEATURE(NewError_0047_CanBeDeleted)
ON_FEATURE(NewError_0050_ImpossibleToCreateData)
ON_FEATURE(NewError_0051_ImpossibleToSynchronizeMaster)
ON_FEATURE(NewError_0052_ImpossibleToUpgradeData)
ON_FEATURE(NewError_0053_ImpossibleToUpgradeMaster)
ON_FEATURE(NewError_0054_ImportSynchronizeDataError)
ON_FEATURE(NewError_0055_ImportSynchronizeMasterError)
ON_FEATURE(NewError_0056_ImportUpgradeDataError)
ON_FEATURE(NewError_0057_ImportUpgradeMasterError)
ON_FEATURE(NewError_0059_InvalidFunctionalContextForPaste)
ON_FEATURE(NewError_0061_CFSCannotBeCreated)
ON_FEATURE(NewError_0065_ComputingErrorBadEntryBuildError)
ON_FEATURE(NewError_0066_ComputingErrorBadFRTCBodyCreation)
ON_FEATURE(NewError_0067_ComputingErrorBadBodyCreation)
ON_FEATURE(NewError_0068_ComputingErrorInvalidContextForReport)
ON_FEATURE(NewError_0069_ErrorInDressupImportCreation)
ON_FEATURE(NewError_0070_ErrorInDressupImportSynchronization)
ON_FEATURE(NewError_0071_InvalidVersion)
ON_FEATURE(NewError_0072_ErrorInEFSManagement)
ON_FEATURE(NewError_0073_ErrorInOperandToConnectManagement)
ON_FEATURE(NewError_0074_NotSupportedImport)
ON_FEATURE(NewError_0078_InvalidGlobalFuncSpecForLocalGotoMngt)
ON_FEATURE(NewError_0080_DragAndDropNotAuthorized)
ON_FEATURE(NewError_0082_SwapUpToDateDetectedInInitStep)
ON_FEATURE(NewError_0083_TessaplexInstanciationImpossible)
ON_FEATURE(NewError_0084_TessaplexCycleDetection)
ON_FEATURE(NewError_0085_ErrorInFuncSpecUpgrade)
ON_FEATURE(NewError_0086_ErrorInFuncBodyUpgrade)
ON_FEATURE(NewError_0087_InvalidFunctionalSubResult)
ON_FEATURE(NewError_0088_NotSupportedFRTC)
ON_FEATURE(NewError_0092_ErrorInUpdateContextManagement)
ON_FEATURE(NewError_0093_ImportNotAuthorizedUnpublishedElements)
ON_FEATURE(NewError_0094_SourceImportPathMMLManagementError)
ON_FEATURE(NewError_0095_TargetImportPathMMLManagementError)
ON_FEATURE(NewError_0099_ErrorUpgrade)
ON_FEATURE(NewError_0100_InternalCopyWithLink_InputNull)
ON_FEATURE(NewError_0101_InternalCopyWithLink_ResultFrozen)
ON_FEATURE(NewError_0103_SwapFRTCNotAuhtorized)
ON_FEATURE(NewError_0108_ImpossibleToSynchronizeFRTC_AttError)
ON_FEATURE(NewError_0113_InvalidFuncElemForImport)
ON_FEATURE(NewError_0117_BadUIData)

ON_TWO_FEATURES(NewError_0007_IncompatibleBuckets)
ON_TWO_FEATURES(NewError_0008_IncompatibleCFSWithImport)
ON_TWO_FEATURES(NewError_0009_BRepDuplicationKO)
ON_TWO_FEATURES(NewError_0013_IncompatibleCFSVersion)
ON_TWO_FEATURES(NewError_0014_IncompatibleCFSType)
ON_TWO_FEATURES(NewError_0015_DetectMMCycleLink)
ON_TWO_FEATURES(NewError_0033_ImpossibleInsertion)
ON_TWO_FEATURES(NewError_0038_ImpossibleAggregation)
ON_TWO_FEATURES(NewError_0060_NotModifiableByModifier)
ON_TWO_FEATURES(NewError_0075_LocalGotoKO)
ON_TWO_FEATURES(NewError_0081_LoopDetectedInModifierChain)
ON_TWO_FEATURES(NewError_0089_ImpossiblePasteOnThisSelection)
ON_TWO_FEATURES(NewError_0096_ImportPathsMMLManagementError)
ON_TWO_FEATURES(NewError_0097_ImportMMLManagementError)
ON_TWO_FEATURES(NewError_0098_ImpossibleToCopyAsSpecImportNotLoaded)

PLAIN(NewError_0039_IncompatibleVELMORelease)
PLAIN(NewError_0062_CutPasteImpossible)
PLAIN(NewError_0076_NoFuncSpecFoundInSelection)
PLAIN(NewError_0077_EmptySelection)
PLAIN(NewError_0079_NoLocalFuncSpecFoundInSelection)
PLAIN(NewError_0109_ImpossibleToCutAndPasteAsSpecImportWithoutLink)
PLAIN(NewError_0112_ImportNotImplementedByApplication)

ON_TWO_TEXTS(NewError_0105_InvalidInternalQXCatalog)
ON_TWO_TEXTS(NewError_0107_StartupNotFoundInInternalQXCatalog)
ON_THREE_TEXTS(NewError_0090_LinkMultiContextError)
ON_THREE_TEXTS(NewError_0104_InvalidExternalQXCatalog)
ON_THREE_TEXTS(NewError_0106_StartupNotFoundInExternalQXCatalog)

#undef ON_FEATURE
#undef ON_TWO_FEATURES
#undef ON_TWO_TEXTS
#undef ON_THREE_TEXTS
#undef PLAIN

ZORError* TrevalonErrorObjServices::NewError_Internal(const char* file, int line,
                                                      const ZORUnicodeString& debugText) {
  // Goes straight to the error services with a fixed id, without the table. This lets
  // NewMissingInputError rely on it when a message of the table can't be made.
  ZORError* const error = TrevalonErrorServices::CreateFmInternalError("ZORFmERR_9999", file, line);
  // The debug text is also the one parameter of the message, so here it reaches the reader of the
  // error as well. In the other functions it is only shown as debug information.
  error->SetNLSParameters(1, debugText);
  ZORMbiErrorServices::ShowDebugMsgInfo(debugText);
  return error;
}

ZORError* TrevalonErrorObjServices::NewError_0015_MovedIntoWhatItFollows(const char* file, int line,
                                                                         ZORBaseUnknown* moved,
                                                                         ZORBaseUnknown* place,
                                                                         const ZORUnicodeString& debugText) {
  // The letter after the number picks a variant of message 0015 with its own row. Such keys can't
  // come from a function name through KeyIn, which reads four characters only, so they are written
  // out here.
  return NewError("0015B", {file, line}, {{moved, place}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0015_SourceNotLoaded(const char* file, int line,
                                                                  ZORBaseUnknown* import,
                                                                  ZORBaseUnknown* place,
                                                                  const ZORUnicodeString& sourceFile,
                                                                  const ZORUnicodeString& debugText) {
  // Without a known source file, variant C is used in place of A. Each key is wrapped in Message
  // by itself because the condition is known only at run time, while each key must be looked up
  // while compiling.
  return NewError(sourceFile.IsEmpty() ? Message("0015C") : Message("0015A"), {file, line},
                  {{import, place}, {sourceFile}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0022_ChangeFuncBodyKO(const char* file, int line,
                                                                   ZORBaseUnknown* element,
                                                                   ZORBaseUnknown* targetBody,
                                                                   const ZORFMChangePositionInfos& infos,
                                                                   const ZORUnicodeString& debugText) {
  // Without a target body, this gives the same message as the shorter function of the same name
  // that ON_FEATURE defines above.
  if (!targetBody) return NewError("0022", {file, line}, {{element}}, debugText);
  // The one text of the message depends on this test. With no impacting visible features it is the
  // recorded cause, in 0022A; with two of them it is their names, in 0022B.
  const bool sharesNoGeometry = infos.ImpactingVisibleFeatures.Size() == 0;
  return NewError(
      sharesNoGeometry ? Message("0022A") : Message("0022B"), {file, line},
      {{element, targetBody}, {sharesNoGeometry ? infos.Cause : NamesOf(infos.ImpactingVisibleFeatures)}},
      debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0025_ImpossibleCFSUpgradeOnSynchro(
    const char* file, int line, ZORBaseUnknown* feature, const ZORListValZORISpecObject_var& others,
    const ZORUnicodeString& debugText) {
  // The other features go in as one text of joined names, because their number varies while a row
  // has a fixed number of parameters. They aren't checked by IsComplete.
  return NewError("0025", {file, line}, {{feature}, {NamesOf(others)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0033_ThereIsOne(const char* file, int line,
                                                             ZORBaseUnknown* father, ZORBaseUnknown* element,
                                                             const ZORUnicodeString& debugText) {
  // A complete message about the father's body becomes the first text of this one, as the reason
  // for the refusal. NewError_0033_ImpossibleInsertion uses the same row without a text, so a T1
  // is empty there.
  return NewError("0033", {file, line}, {{father, element}, {NewMsg_0022A_ThereIsOne(BodyOf(father))}},
                  debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0034_InvalidVersion(const char* file, int line,
                                                                 ZORBaseUnknown* feature,
                                                                 const ZORListValZORBaseUnknown_var& others,
                                                                 const ZORUnicodeString& debugText) {
  return NewError("0034", {file, line}, {{feature}, {NamesOf(others)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0035_ImpossibleInsertionDetectCycle(
    const char* file, int line, ZORBaseUnknown* element, ZORBaseUnknown* reference,
    const ZORListValZORBaseUnknown_var& cycle, const ZORUnicodeString& debugText) {
  return NewError("0035", {file, line}, {{element, reference}, {NamesOf(cycle)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0036_InterFuncBodyLink(
    const char* file, int line, ZORBaseUnknown* element, ZORBaseUnknown* body,
    const ZORListValZORBaseUnknown_var& pointing, const ZORListValZORUnicodeString& attributes,
    const ZORListValZORBaseUnknown_var& pointed, const ZORUnicodeString& debugText) {
  const int linkCount = pointing.Size();
  // The three lists describe the links side by side, one position for each link. When they are
  // empty or differ in length there is no error object, only null, and the debug text isn't shown.
  // Callers must be ready for that.
  if (linkCount == 0 || attributes.Size() != linkCount || pointed.Size() != linkCount) return nullptr;
  // A single link goes in as features 3 and 4, so the message can tell their kinds and names like
  // those of the others, with file names if the four lie in several documents. The attribute isn't
  // told in this form.
  if (linkCount == 1) {
    return NewError("0036", {file, line}, {{element, body, pointing[1], pointed[1]}}, debugText);
  }
  Text linkTexts;
  for (int link = 1; link <= linkCount; ++link) {
    // Each link is written as one sentence: a pointing feature A with attribute x and pointed
    // feature B gives "A ( <x> B).". The sentences follow each other directly in one text, and the
    // names in them get no file names.
    linkTexts.Append(TrevalonErrorServices::GetBasicName(pointing[link]) + " ( <" + attributes[link] + "> " +
                     TrevalonErrorServices::GetBasicName(pointed[link]) + ").");
  }
  return NewError("0036_List", {file, line}, {{element, body}, {linkTexts}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0037_NotSupportedRefInstLink(const char* file, int line,
                                                                          ZORBaseUnknown* feature,
                                                                          ZORBaseUnknown* second,
                                                                          ZORBaseUnknown* third,
                                                                          const ZORUnicodeString& debugText) {
  return NewError("0037", {file, line}, {{feature, second, third}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0038_TakenOutOfInstance(const char* file, int line,
                                                                     ZORBaseUnknown* instance,
                                                                     const ZORUnicodeString& debugText) {
  return NewError("0038A", {file, line}, {{instance}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0040_TakenTemplate(const char* file, int line,
                                                                ZORBaseUnknown* copied,
                                                                const ZORUnicodeString& debugText) {
  return NewError("0040A", {file, line}, {{copied}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0040_MissingApplication(const char* file, int line,
                                                                     ZORBaseUnknown* specification,
                                                                     const ZORUnicodeString& debugText) {
  Text kind, name;
  // The specification's own name is told, even when it lies inside an instance of a template.
  TrevalonErrorServices::GetValidName(specification, kind, name, nullptr, TRUE);
  // Kind and name are passed as texts, because K1 and N1 would be read in ParameterText with FALSE
  // as the last argument and could give other names.
  return NewError("0040B", {file, line}, {{specification}, {kind, name}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0041_MovePartiallySucceeded(
    const char* file, int line, const ZORFMChangePositionInfos& infos, const ZORUnicodeString& debugText) {
  // The message is about elements that stayed behind, so a move without refused elements counts as
  // a wrong call. IsComplete can't find this, as the lists reach the message only as texts.
  if (infos.RefusedElements.Size() == 0) return NewMissingInputError("0041");
  const Text movedNames = NamesOf(infos.MovedElements);
  const Text refusedNames = NamesOf(infos.RefusedElements);
  const Text modifiedNames = NamesOf(infos.BlockingModifiedFeatures);
  const Text modifierNames = NamesOf(infos.BlockingLocalModifiers);
  // Four variants cover the two kinds of obstacle: both, only modified features, only local
  // modifiers, or neither. The tests use the lists and not the joined names, so the choice doesn't
  // depend on whether a name was found.
  const bool byModified = infos.BlockingModifiedFeatures.Size() > 0;
  const bool byModifiers = infos.BlockingLocalModifiers.Size() > 0;
  const CodePlace place{file, line};
  if (byModified && byModifiers) {
    return NewError("0041", place, {{}, {movedNames, refusedNames, modifiedNames, modifierNames}}, debugText);
  }
  // With one kind of obstacle, its names are the third text. T3 therefore means the modified
  // features in 0041A, but the modifiers in 0041B.
  if (byModified) return NewError("0041A", place, {{}, {movedNames, refusedNames, modifiedNames}}, debugText);
  if (byModifiers)
    return NewError("0041B", place, {{}, {movedNames, refusedNames, modifierNames}}, debugText);
  return NewError("0041C", place, {{}, {movedNames, refusedNames}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0043_ChangePositionInOtherFatherKO(
    const char* file, int line, ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBaseUnknown* reference,
    ZORMbiPositionForInsertion position, ZORListValZORBaseUnknown_var* blocking,
    const ZORUnicodeString& debugText) {
  // One of the two is enough, since the message names a single place. It takes the reference if
  // there is one and the father otherwise.
  if (!father && !reference) return NewMissingInputError("0043");
  // An absent list and an empty one mean the same here: nothing is known to block the move, and
  // the plain 0043 is used.
  const bool isBlocked = blocking && blocking->Size() > 0;
  // The word must fit the place that is named. With a reference, the given position counts; with
  // only a father, the element would go "Inside" it, whatever the position says.
  return NewError(isBlocked ? Message("0043A") : Message("0043"), {file, line},
                  {{element, reference ? reference : father},
                   {reference ? WordFor(position) : "Inside", NamesOf(blocking)}},
                  debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0044_ChangePositionInSameFatherKO(
    const char* file, int line, ZORBaseUnknown* element, ZORBaseUnknown* reference,
    ZORMbiPositionForInsertion position, const ZORUnicodeString& debugText) {
  // The father isn't passed, as it is the same before and after the move. The position is told
  // relative to the reference.
  return NewError("0044", {file, line}, {{element, reference}, {WordFor(position)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0045_MultiSelChangePositionKO(
    const char* file, int line, const ZORFMChangePositionInfos& infos, ZORBaseUnknown* reference,
    ZORMbiPositionForInsertion position, const ZORUnicodeString& debugText) {
  // The reference is the only feature here. The selected elements are told as the second text,
  // since there can be any number of them.
  return NewError("0045", {file, line}, {{reference}, {WordFor(position), NamesOf(infos.SelectedSpecs)}},
                  debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0058_InvalidDestinationForPaste(
    const char* file, int line, ZORBaseUnknown* element, ZORBaseUnknown* destination,
    const ZORUnicodeString& debugText) {
  // When neither is known, 0058A has nothing to name, and an empty debug text replaces the
  // caller's. If only one is missing, the row of 0058 decides whether that counts as a missing
  // input.
  if (!element && !destination) return NewError("0058A", {file, line}, {}, "");
  return NewError("0058", {file, line}, {{element, destination}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0091_InvalidEmptyZORBody(
    const char* file, int line, ZORBaseUnknown* first, ZORBaseUnknown* second, ZORBaseUnknown* firstBody,
    ZORBaseUnknown* secondBody, const ZORUnicodeString& debugText) {
  // The bodies are told by their tags, in the same order as the features they go with, so T1
  // belongs to feature 1 and T2 to feature 2.
  return NewError("0091A", {file, line}, {{first, second}, {TagOf(firstBody), TagOf(secondBody)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0091_InvalidEmptyZORBody(const char* file, int line,
                                                                      ZORBaseUnknown* feature,
                                                                      ZORBaseUnknown* body,
                                                                      const ZORUnicodeString& debugText) {
  return NewError("0091", {file, line}, {{feature}, {TagOf(body)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0101_InternalCopyWithLink_NotLinkedInPart(
    const char* file, int line, ZORBaseUnknown* import, const ZORUnicodeString& debugText) {
  return NewError("0101A", {file, line}, {{import}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0102_InvalidCFSInitialization(
    const char* file, int line, ZORBaseUnknown* cfs, const ZORListValZORUnicodeString& missingOperands,
    const ZORUnicodeString& debugText) {
  // Empty entries are left out of the text. A list without any other entries gives an empty text,
  // but the error is still made.
  return NewError("0102", {file, line}, {{cfs}, {JoinWithCommas(missingOperands)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0110_BadImplemenationOfExposedAttrKeys(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& reason,
    const ZORUnicodeString& debugText) {
  return NewError("0110", {file, line}, {{feature}, {reason}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0111_SynchroErrorInManageInputBreps(
    const char* file, int line, ZORBaseUnknown* feature, const ZORUnicodeString& first,
    const ZORUnicodeString& second, const ZORUnicodeString& debugText) {
  return NewError("0111", {file, line}, {{feature}, {first, second}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0114_InvalidFuncElemsForImport(
    const char* file, int line, ZORBaseUnknown* feature, const ZORListValZORBaseUnknown_var& elements,
    const ZORUnicodeString& debugText) {
  return NewError("0114", {file, line}, {{feature}, {NamesOf(elements)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0115_ErrorInUpdateOfInternalComponent(
    const char* file, int line, ZORBaseUnknown* specification,
    const ZORFmIsUpdateInternalFuncElemErrorsMngt& errors, const ZORUnicodeString& debugText) {
  // The first two values tell of selections without geometry and the last two of refused elements.
  // CauseOf names one cause only, so a message uses at most one of these pairs.
  const Text unresolvedCount = CountOf(errors.unresolvedBReps);
  const Text sickNames = NamesOf(errors.unresolvedBRepInputs);
  const Text refusedCount = CountOf(errors.elementsWithMessage);
  const Text refusalLines = LinesOf(errors.elementsWithMessage, errors.messages);
  const CodePlace place{file, line};
  // There is no default case, so a compiler can warn when a cause is added to the enumeration and
  // not handled here.
  switch (CauseOf(errors)) {
    case InternalErrorCause::None:
      // NewError isn't called for this cause, so the debug text has to be shown here. The null
      // tells the caller that the elements gave only warnings and there is no error to raise.
      ZORMbiErrorServices::ShowDebugMsgInfo(debugText);
      return nullptr;
    case InternalErrorCause::UnresolvedWithInputs:
      return NewError("0115A", place, {{specification}, {unresolvedCount, sickNames}}, debugText);
    case InternalErrorCause::Unresolved:
      return NewError("0115B", place, {{specification}, {unresolvedCount}}, debugText);
    case InternalErrorCause::Inputs:
      return NewError("0115C", place, {{specification}}, debugText);
    case InternalErrorCause::Refused:
      return NewError("0115F", place, {{specification}, {refusedCount, refusalLines}}, debugText);
    case InternalErrorCause::Unknown:
      // Leads to the general message behind the switch, which names only the specification.
      break;
  }
  return NewError("0115E", place, {{specification}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0116_CorruptedDataModel_BadAggregation(
    const char* file, int line, ZORBaseUnknown* feature, const ZORListValZORBaseUnknown_var& elements,
    const ZORUnicodeString& debugText) {
  return NewError("0116", {file, line}, {{feature}, {NamesOf(elements)}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0126_ErrorInReplaceImplementation(
    const char* file, int line, ZORBaseUnknown* feature, ZORBaseUnknown* replaced, ZORBaseUnknown* replacing,
    const ZORUnicodeString& reason, const ZORUnicodeString& debugText) {
  // The features are numbered in the order given: the replaced one is 2 and the replacing one 3.
  // An empty reason isn't treated as a missing input.
  return NewError("0126", {file, line}, {{feature, replaced, replacing}, {reason}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0128_WarningInUpdateOfInternalComponent(
    const char* file, int line, ZORBaseUnknown* specification,
    const ZORFmIsUpdateInternalFuncElemErrorsMngt& errors, const ZORUnicodeString& debugText) {
  const int elements = errors.elementsWithUnresolvedInputs.Size();
  // LinesOf needs one text for each element, so the sizes are compared first. Without elements, or
  // with 3 elements and 2 texts, the general variant B names only the specification.
  if (elements == 0 || elements != errors.unresolvedInputTexts.Size()) {
    return NewError("0128B", {file, line}, {{specification}}, debugText);
  }
  const Text lines = LinesOf(errors.elementsWithUnresolvedInputs, errors.unresolvedInputTexts);
  return NewError("0128A", {file, line},
                  {{specification}, {CountOf(errors.elementsWithUnresolvedInputs), lines}}, debugText);
}

ZORError* TrevalonErrorObjServices::NewError_0129_BadOperandsToConnectWihoutInternalCFE(
    const char* file, int line, ZORBaseUnknown* feature, ZORBaseUnknown* owner,
    const ZORListValZORUnicodeString& missingOperands, const ZORListValZORUnicodeString& cfeOperands,
    const ZORUnicodeString& debugText) {
  Text kind;
  Text ownName;
  // Fetches the name with TRUE, while N1 is read with FALSE. The two can differ, so the own name
  // goes in as the third text, beside the two lists of operands.
  TrevalonErrorServices::GetValidName(feature, kind, ownName, nullptr, TRUE);
  return NewError("0129", {file, line},
                  {{feature, owner}, {JoinWithCommas(missingOperands), JoinWithCommas(cfeOperands), ownName}},
                  debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_Internal(const char*, int,
                                                           const ZORUnicodeString& debugText) {
  // Unlike in NewError_Internal, the debug text doesn't become part of the message, which is built
  // without parameters. The place in the first two arguments isn't used, as a text can't carry it.
  const Text text = TrevalonErrorServices::BuildFmMessage("ZORFmERR_9999", nullptr, 0);
  ZORMbiErrorServices::ShowDebugMsgInfo(debugText);
  return text;
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0003_CanBeDeleted(const char*, int, ZORBaseUnknown* first,
                                                                    ZORBaseUnknown* second,
                                                                    ZORBaseUnknown* third,
                                                                    const ZORUnicodeString& debugText) {
  return NewMessage("0003", {{first, second, third}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0016_CanBeDeleted(const char*, int, ZORBaseUnknown* first,
                                                                    ZORBaseUnknown* second,
                                                                    const ZORUnicodeString& debugText) {
  return NewMessage("0016", {{first, second}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0021_ComputingErrorInCFS(
    ZORBaseUnknown* feature, const ZORUnicodeString& diagnostic, const ZORUnicodeString& debugText) {
  // A missing feature goes this way too, so that NewMessage can report it if the row requires a
  // feature. The conversion to ZORIFunctionalBody_var tests whether the feature is itself a body.
  if (!feature || ZORIFunctionalBody_var(feature)) {
    return NewMessage("0021", {{feature}, {diagnostic}}, debugText);
  }
  // For any other feature, the body is asked from the specification. If the feature isn't one, or
  // has no body, the variable stays empty, and so does the returned text; the debug text isn't
  // shown either.
  ZORIFunctionalBody_var body;
  if (const ZORIFunctionalSpecification_var specification{feature}) {
    specification->GetFunctionalBody(&body.Receive());
  }
  return body ? NewMessage("0021A", {{feature, body}, {diagnostic}}, debugText) : Text();
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0022A_FixedPlace(ZORBaseUnknown* element) {
  // This and the next three functions take no place and no debug text, because they word a reason
  // that can be put into another message, as NewError_0033_ThereIsOne does with the last of them.
  return NewMessage("0022A_FixedPlace", {{element}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0022A_Inactive(ZORBaseUnknown* element) {
  return NewMessage("0022A_Inactive", {{element}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0022A_Modifier(ZORBaseUnknown* element,
                                                                 const ZORListValZORBaseUnknown_var& others) {
  // The other features are joined into one text, so only the element itself is checked for
  // presence.
  return NewMessage("0022A_Modifier", {{element}, {NamesOf(others)}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0022A_ThereIsOne(ZORBaseUnknown* body) {
  return NewMessage("0022A_ThereIsOne", {{body}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0031_CanBeDeleted(const char*, int, ZORBaseUnknown* feature,
                                                                    const ZORUnicodeString& debugText) {
  return NewMessage("0031", {{feature}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0032_CanBeDeleted(const char*, int, ZORBaseUnknown* feature,
                                                                    const ZORUnicodeString& debugText) {
  return NewMessage("0032", {{feature}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0048_CanBeCopied(const char*, int, ZORBaseUnknown* feature,
                                                                   const ZORUnicodeString& debugText) {
  return NewMessage("0048", {{feature}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0048_SubResult(ZORBaseUnknown* subResult) {
  return NewMessage("0048_SubResult", {{subResult}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0049_CanBeDeleted(const char*, int, ZORBaseUnknown* feature,
                                                                    const ZORUnicodeString& debugText) {
  return NewMessage("0049", {{feature}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0049_RootSet(ZORBaseUnknown* rootSet) {
  return NewMessage("0049_RootSet", {{rootSet}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0063_InvalidReplaceNotSameFuncBody(
    const char*, int, ZORBaseUnknown* first, ZORBaseUnknown* second, const ZORUnicodeString& debugText) {
  return NewMessage("0063", {{first, second}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0064_InvalidReplaceCycleDetected(
    const char*, int, ZORBaseUnknown* first, ZORBaseUnknown* second, const ZORUnicodeString& debugText) {
  return NewMessage("0064", {{first, second}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0118_NotAuthorizedFuncSpecWithInternalModifierMultiInput(
    const char*, int, ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var* inputs,
    const ZORUnicodeString& debugText) {
  // An absent list is told in words, so the message doesn't end up with a gap. A list that is
  // there but has no elements goes through NamesOf like any other.
  return NewMessage("0118", {{specification}, {inputs ? NamesOf(inputs) : " Empty List"}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0119_NotAuthorizedFuncSpecWithInternalModifierWithoutInput(
    const char*, int, ZORBaseUnknown* specification, const ZORUnicodeString& debugText) {
  return NewMessage("0119", {{specification}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0120_InvalidBRepsAggregatedByGeneratorOfModifier(
    const char*, int, ZORBaseUnknown* specification, ZORBaseUnknown* generator,
    ZORListValZORBaseUnknown_var* first, ZORListValZORBaseUnknown_var* second,
    const ZORUnicodeString& debugText) {
  // The first list holds what isn't supported and the second what isn't resolved. They are judged
  // by their joined names, so a list that gives no names counts as empty.
  const Text notSupported = NamesOf(first);
  const Text notResolved = NamesOf(second);
  // The list is named so that the array behind it lasts until the end of the function. All four
  // variants can then share it.
  const std::initializer_list<ZORBaseUnknown*> features = {specification, generator};
  if (notSupported.IsEmpty() && notResolved.IsEmpty()) return NewMessage("0120D", {features}, debugText);
  // With one kind of problem, its names are the first text: the unresolved ones in 0120B, the
  // unsupported ones in 0120C below.
  if (notSupported.IsEmpty()) return NewMessage("0120B", {features, {notResolved}}, debugText);
  if (notResolved.IsEmpty()) return NewMessage("0120C", {features, {notSupported}}, debugText);
  // With both kinds, the unresolved names come first and the unsupported ones second, which is the
  // reverse of the arguments. The row of 0120A depends on this order.
  return NewMessage("0120A", {features, {notResolved, notSupported}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0121_InvalidGeneratorOfModifier(
    const char*, int, ZORBaseUnknown* specification, ZORBaseUnknown* generator,
    const ZORUnicodeString& debugText) {
  return NewMessage("0121", {{specification, generator}}, debugText);
}

ZORUnicodeString
TrevalonErrorObjServices::NewMsg_0122_ModifierCannotModifyBecauseTheBehaviorOfFuncSpecIsNotCompatible(
    const char*, int, ZORBaseUnknown* specification, ZORBaseUnknown* modifier, const ZORUnicodeString&,
    const ZORUnicodeString& debugText) {
  // The unnamed text argument doesn't reach the message; only the specification and the modifier
  // fill it.
  return NewMessage("0122", {{specification, modifier}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0123_ModifyInputModified(const ZORUnicodeString& text) {
  return NewMessage("0123", {{}, {text}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0124_BadFuncBodyInput(const ZORUnicodeString& text,
                                                                        ZORBaseUnknown* first,
                                                                        ZORBaseUnknown* second,
                                                                        ZORBaseUnknown* third) {
  // The text is the first argument but is numbered apart from the features, so it is T1 and the
  // features stay 1 to 3.
  return NewMessage("0124", {{first, second, third}, {text}}, "");
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0125_ImpossibleToModifyInput(
    const char*, int, ZORBaseUnknown* first, const ZORUnicodeString& firstText, ZORBaseUnknown* second,
    const ZORUnicodeString& secondText, const ZORUnicodeString& debugText) {
  // Each text has the same number as the feature it was given with, so T1 goes with feature 1 and
  // T2 with feature 2.
  return NewMessage("0125", {{first, second}, {firstText, secondText}}, debugText);
}

ZORUnicodeString TrevalonErrorObjServices::NewMsg_0127_UnresolvedBRepsInOtherInputs(
    const char*, int, ZORBaseUnknown* specification, ZORBaseUnknown*, const ZORUnicodeString& text,
    ZORListValZORBaseUnknown_var* unresolved, const ZORUnicodeString& debugText) {
  const Text names = NamesOf(unresolved);
  // Without unresolved names there is nothing to tell, and the empty text says so to the caller. A
  // missing specification doesn't leave here, so that NewMessage can still report it if the row
  // requires one.
  if (specification && names.IsEmpty()) return {};
  return NewMessage("0127", {{specification}, {text, names}}, debugText);
}
