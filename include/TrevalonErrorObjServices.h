// Makes the library's numbered errors, and texts of its numbered messages. NewError_0013_... makes
// the error "ZORFmERR_0013" of the catalog "Trevalon"; NewMsg_0031_... gives only the text of
// "ZORFmERR_0031".
//
// `file` and `line` tell the caller's place. `debugText` goes to the debug output; only
// NewError_Internal shows it to the designer, too. An error belongs to the caller until
// ZORMbiErrorServices::ReturnError takes it. When a feature is null that an error must name, the
// caller gets the internal error "ZORFmERR_9999" instead.
#pragma once

#include "ZORLists.h"
#include "ZORMbiPositionForInsertion.h"

// Turns a failure that a caller has found into something a designer can read. The caller picks the
// function for its case and passes its place in the code, the elements or texts that the message
// names and mostly a debug text; it gets back either an error object or only a string. The
// functions are static and the class declares no data, so a caller needs no instance. Errors and
// messages draw on one series of numbers. A few functions can answer with null or an empty text
// instead, so their callers have to check the result before they pass it on.
class ZORError;
// A forward declaration is enough here, as the functions below take this type only by reference.
// ZORMbiPositionForInsertion is passed by value and comes from its own header.
class ZORFMChangePositionInfos;
struct ZORFmIsUpdateInternalFuncElemErrorsMngt;

// The aliases below name function types, so `static OnFeature NewError_0004_ComputingError;`
// declares a static function, not a data member. A definition can't use the alias: it has to write
// out the whole parameter list. A parameter added to an alias changes every function declared with
// it, and with them their definitions and callers. As the aliases stand before `public:`, code
// outside the class can call the functions but can't name these types.
class TrevalonErrorObjServices {
  // The types of most functions below. After the caller's place come the elements or texts that the message
  // names.
  using Plain = ZORError*(const char* file, int line, const ZORUnicodeString& debugText);
  using OnFeature = ZORError*(const char* file, int line, ZORBaseUnknown* feature,
                              const ZORUnicodeString& debugText);
  using OnTwoFeatures = ZORError*(const char* file, int line, ZORBaseUnknown* first, ZORBaseUnknown* second,
                                  const ZORUnicodeString& debugText);
  using OnTwoTexts = ZORError*(const char* file, int line, const ZORUnicodeString& first,
                               const ZORUnicodeString& second, const ZORUnicodeString& debugText);
  using OnThreeTexts = ZORError*(const char* file, int line, const ZORUnicodeString& first,
                                 const ZORUnicodeString& second, const ZORUnicodeString& third,
                                 const ZORUnicodeString& debugText);

 public:
  // Here `debugText` needs wording that a designer may see. As with the other functions of type
  // Plain, there is no feature to pass, so a null feature can't replace the error that was asked
  // for.
  static Plain NewError_Internal;

  // Has the same signature as 0002 but another number, so the two lead to different entries of the
  // catalog. 0027 and 0028 form such a pair, too, with the INFO variant second there.
  static OnFeature NewError_0001_INFO_TheBodyIsNotEmpty;
  static OnFeature NewError_0002_TheBodyIsNotEmpty;
  static OnFeature NewError_0004_ComputingError;
  // The type comes before the version here: 0005, then 0006. The variants for two features run the
  // other way round: 0013 is for the version and 0014 for the type. Check the name, not the
  // position in the list, when you switch from one pair to the other.
  static OnFeature NewError_0005_InvalidCFSType;
  static OnFeature NewError_0006_InvalidCFSVersion;
  // With two features, the order of the arguments counts: both have the type ZORBaseUnknown*, so
  // the compiler accepts them swapped, and the message would then name them in the wrong roles.
  static OnTwoFeatures NewError_0007_IncompatibleBuckets;
  static OnTwoFeatures NewError_0008_IncompatibleCFSWithImport;
  static OnTwoFeatures NewError_0009_BRepDuplicationKO;
  static OnFeature NewError_0010_DatumizeError;
  static OnFeature NewError_0011_ComputingError;
  static OnFeature NewError_0012_ComputingErrorBadConfig;
  static OnTwoFeatures NewError_0013_IncompatibleCFSVersion;
  static OnTwoFeatures NewError_0014_IncompatibleCFSType;
  static OnTwoFeatures NewError_0015_DetectMMCycleLink;
  // Makes the same error as the other functions with the number 0015, "ZORFmERR_0015". The words
  // after the number only tell the cases apart in the code, so a caller that looks at the error's
  // id can't see which case it was.
  static OnTwoFeatures NewError_0015_MovedIntoWhatItFollows;
  // The source of the import isn't loaded, so nobody can tell whether the source needs `place`.
  static ZORError* NewError_0015_SourceNotLoaded(const char* file, int line, ZORBaseUnknown* import,
                                                 ZORBaseUnknown* place, const ZORUnicodeString& sourceFile,
                                                 const ZORUnicodeString& debugText);
  static OnFeature NewError_0017_CreateFuncSetKO;
  static OnFeature NewError_0018_ComputingErrorInvalidType;
  static OnFeature NewError_0019_PasteFuncSetKO;
  static OnFeature NewError_0020_ChangeFuncSetKO;
  // This and the next function are overloads. This one takes only the element; the other also
  // needs the target body and the data of the move. The number of arguments decides which one is
  // called.
  static OnFeature NewError_0022_ChangeFuncBodyKO;
  // `infos` must be a real object, since a reference can't be null; without the data of the move,
  // use the overload above. `element` comes before `targetBody`, and swapping them compiles.
  static ZORError* NewError_0022_ChangeFuncBodyKO(const char* file, int line, ZORBaseUnknown* element,
                                                  ZORBaseUnknown* targetBody,
                                                  const ZORFMChangePositionInfos& infos,
                                                  const ZORUnicodeString& debugText);
  static OnFeature NewError_0023_ComputingErrorBadVersion;
  static OnFeature NewError_0024_ImpossibleUpgrade;
  // `others` is a list of ZORISpecObject, unlike the lists of ZORBaseUnknown that most functions
  // here take. A list gathered for one of those can't be handed over as it is.
  static ZORError* NewError_0025_ImpossibleCFSUpgradeOnSynchro(const char* file, int line,
                                                               ZORBaseUnknown* feature,
                                                               const ZORListValZORISpecObject_var& others,
                                                               const ZORUnicodeString& debugText);
  static OnFeature NewError_0026_ImpossibleImportUpgradeOnSynchro;
  static OnFeature NewError_0027_TheBodyIsNotCompatible;
  static OnFeature NewError_0028_INFO_TheBodyIsNotCompatible;
  static OnFeature NewError_0029_ReimpactedByErrorInUpdate;
  static OnFeature NewError_0030_NotAuthorizedInThisVersion;
  // Shares the number 0033 and the signature with the function below, so one can be put in place
  // of the other without any complaint from the compiler. Choose by the case: the one below is for
  // a body that already has such a specification.
  static OnTwoFeatures NewError_0033_ImpossibleInsertion;
  static OnTwoFeatures NewError_0033_ThereIsOne;  // the body has a specification of this kind already
  // Takes a list of other elements besides the feature. 0071 has the same words in its name but
  // takes the feature alone, and it is a different entry of the catalog.
  static ZORError* NewError_0034_InvalidVersion(const char* file, int line, ZORBaseUnknown* feature,
                                                const ZORListValZORBaseUnknown_var& others,
                                                const ZORUnicodeString& debugText);
  // `cycle` carries the elements of the cycle as a list, apart from the element and its reference.
  // The errors 0015 and 0081, which are also about cycles or loops, take two features, and 0084
  // takes one.
  static ZORError* NewError_0035_ImpossibleInsertionDetectCycle(const char* file, int line,
                                                                ZORBaseUnknown* element,
                                                                ZORBaseUnknown* reference,
                                                                const ZORListValZORBaseUnknown_var& cycle,
                                                                const ZORUnicodeString& debugText);
  // Returns null when the three lists, which describe the links, are empty or differ in length.
  static ZORError* NewError_0036_InterFuncBodyLink(const char* file, int line, ZORBaseUnknown* element,
                                                   ZORBaseUnknown* body,
                                                   const ZORListValZORBaseUnknown_var& pointing,
                                                   const ZORListValZORUnicodeString& attributes,
                                                   const ZORListValZORBaseUnknown_var& pointed,
                                                   const ZORUnicodeString& debugText);
  // The three features are told apart only by their order, so keep to it in the definition and in
  // the calls.
  static ZORError* NewError_0037_NotSupportedRefInstLink(const char* file, int line, ZORBaseUnknown* feature,
                                                         ZORBaseUnknown* second, ZORBaseUnknown* third,
                                                         const ZORUnicodeString& debugText);
  // The two functions with the number 0038 differ in what they take: two features here, one in the
  // next. Code that handles "ZORFmERR_0038" can't count on a second element.
  static OnTwoFeatures NewError_0038_ImpossibleAggregation;
  static OnFeature NewError_0038_TakenOutOfInstance;
  static Plain NewError_0039_IncompatibleVELMORelease;
  // The three functions with the number 0040 have the same signature and make the same error id. A
  // new case of this number needs a name of its own here, but no new number.
  static OnFeature NewError_0040_InvalidFuncElem;
  static OnFeature NewError_0040_TakenTemplate;
  static OnFeature NewError_0040_MissingApplication;
  // Takes no single feature: what moved and what didn't has to come from `infos`. Fill it before
  // the call.
  static ZORError* NewError_0041_MovePartiallySucceeded(const char* file, int line,
                                                        const ZORFMChangePositionInfos& infos,
                                                        const ZORUnicodeString& debugText);
  static OnFeature NewError_0042_ImpossibleInitialisation;
  // For a move to another father. Three features of the same type follow each other here: the
  // moved element, its new father and the reference next to which it was to go. `blocking` is a
  // pointer to a list that isn't const, so the signature doesn't promise that the list stays as it
  // is.
  static ZORError* NewError_0043_ChangePositionInOtherFatherKO(
      const char* file, int line, ZORBaseUnknown* element, ZORBaseUnknown* father, ZORBaseUnknown* reference,
      ZORMbiPositionForInsertion position, ZORListValZORBaseUnknown_var* blocking,
      const ZORUnicodeString& debugText);
  // For a move within one father, so there is no father to pass and no list of blocking elements.
  // `position` has a meaning only together with `reference`.
  static ZORError* NewError_0044_ChangePositionInSameFatherKO(const char* file, int line,
                                                              ZORBaseUnknown* element,
                                                              ZORBaseUnknown* reference,
                                                              ZORMbiPositionForInsertion position,
                                                              const ZORUnicodeString& debugText);
  // The variant for several selected elements: `infos` stands where 0043 and 0044 take a single
  // element.
  static ZORError* NewError_0045_MultiSelChangePositionKO(const char* file, int line,
                                                          const ZORFMChangePositionInfos& infos,
                                                          ZORBaseUnknown* reference,
                                                          ZORMbiPositionForInsertion position,
                                                          const ZORUnicodeString& debugText);
  static OnFeature NewError_0046_CanBeCopied;
  // Makes an error, while the NewMsg functions with the same words in their names, such as 0031,
  // give only a text. The same goes for 0046 and the text 0048.
  static OnFeature NewError_0047_CanBeDeleted;
  static OnFeature NewError_0050_ImpossibleToCreateData;
  static OnFeature NewError_0051_ImpossibleToSynchronizeMaster;
  static OnFeature NewError_0052_ImpossibleToUpgradeData;
  static OnFeature NewError_0053_ImpossibleToUpgradeMaster;
  static OnFeature NewError_0054_ImportSynchronizeDataError;
  static OnFeature NewError_0055_ImportSynchronizeMasterError;
  static OnFeature NewError_0056_ImportUpgradeDataError;
  static OnFeature NewError_0057_ImportUpgradeMasterError;
  // Written out instead of declared as OnTwoFeatures to give the arguments their names; the type
  // is the same. The element to paste comes first, its destination second.
  static ZORError* NewError_0058_InvalidDestinationForPaste(const char* file, int line,
                                                            ZORBaseUnknown* element,
                                                            ZORBaseUnknown* destination,
                                                            const ZORUnicodeString& debugText);
  static OnFeature NewError_0059_InvalidFunctionalContextForPaste;
  static OnTwoFeatures NewError_0060_NotModifiableByModifier;
  static OnFeature NewError_0061_CFSCannotBeCreated;
  static Plain NewError_0062_CutPasteImpossible;
  static OnFeature NewError_0065_ComputingErrorBadEntryBuildError;
  static OnFeature NewError_0066_ComputingErrorBadFRTCBodyCreation;
  static OnFeature NewError_0067_ComputingErrorBadBodyCreation;
  static OnFeature NewError_0068_ComputingErrorInvalidContextForReport;
  static OnFeature NewError_0069_ErrorInDressupImportCreation;
  static OnFeature NewError_0070_ErrorInDressupImportSynchronization;
  static OnFeature NewError_0071_InvalidVersion;
  static OnFeature NewError_0072_ErrorInEFSManagement;
  static OnFeature NewError_0073_ErrorInOperandToConnectManagement;
  static OnFeature NewError_0074_NotSupportedImport;
  static OnTwoFeatures NewError_0075_LocalGotoKO;
  // The errors about a selection, 0076, 0077 and 0079, are of type Plain: where the selection has
  // nothing suitable, there is no feature to name.
  static Plain NewError_0076_NoFuncSpecFoundInSelection;
  static Plain NewError_0077_EmptySelection;
  static OnFeature NewError_0078_InvalidGlobalFuncSpecForLocalGotoMngt;
  static Plain NewError_0079_NoLocalFuncSpecFoundInSelection;
  static OnFeature NewError_0080_DragAndDropNotAuthorized;
  static OnTwoFeatures NewError_0081_LoopDetectedInModifierChain;
  static OnFeature NewError_0082_SwapUpToDateDetectedInInitStep;
  static OnFeature NewError_0083_TessaplexInstanciationImpossible;
  static OnFeature NewError_0084_TessaplexCycleDetection;
  static OnFeature NewError_0085_ErrorInFuncSpecUpgrade;
  static OnFeature NewError_0086_ErrorInFuncBodyUpgrade;
  static OnFeature NewError_0087_InvalidFunctionalSubResult;
  static OnFeature NewError_0088_NotSupportedFRTC;
  static OnTwoFeatures NewError_0089_ImpossiblePasteOnThisSelection;
  // Four texts follow each other here: three for the message, then the debug text. If they are
  // shifted by one, the call still compiles, but a text meant for the designer ends up in the
  // debug output.
  static OnThreeTexts NewError_0090_LinkMultiContextError;
  // This overload is for two features with a body each: first both features, then both bodies, not
  // in pairs. It takes seven arguments and the one below five, so a call always fits just one of
  // them.
  static ZORError* NewError_0091_InvalidEmptyZORBody(const char* file, int line, ZORBaseUnknown* first,
                                                     ZORBaseUnknown* second, ZORBaseUnknown* firstBody,
                                                     ZORBaseUnknown* secondBody,
                                                     const ZORUnicodeString& debugText);
  static ZORError* NewError_0091_InvalidEmptyZORBody(const char* file, int line, ZORBaseUnknown* feature,
                                                     ZORBaseUnknown* body, const ZORUnicodeString& debugText);
  static OnFeature NewError_0092_ErrorInUpdateContextManagement;
  static OnFeature NewError_0093_ImportNotAuthorizedUnpublishedElements;
  // 0094 and 0095 take one feature each, for the source path and the target path. 0096 takes two,
  // for trouble that concerns both paths.
  static OnFeature NewError_0094_SourceImportPathMMLManagementError;
  static OnFeature NewError_0095_TargetImportPathMMLManagementError;
  static OnTwoFeatures NewError_0096_ImportPathsMMLManagementError;
  static OnTwoFeatures NewError_0097_ImportMMLManagementError;
  static OnTwoFeatures NewError_0098_ImpossibleToCopyAsSpecImportNotLoaded;
  static OnFeature NewError_0099_ErrorUpgrade;
  // Don't pass the null input itself as the feature: a null feature yields "ZORFmERR_9999", and
  // the number 0100 would be lost. Pass a feature that exists, such as the one for which the copy
  // was asked.
  static OnFeature NewError_0100_InternalCopyWithLink_InputNull;
  static OnFeature NewError_0101_InternalCopyWithLink_ResultFrozen;
  static OnFeature NewError_0101_InternalCopyWithLink_NotLinkedInPart;
  // `missingOperands` holds names as texts, not features, so operands can be listed that have no
  // object.
  static ZORError* NewError_0102_InvalidCFSInitialization(const char* file, int line, ZORBaseUnknown* cfs,
                                                          const ZORListValZORUnicodeString& missingOperands,
                                                          const ZORUnicodeString& debugText);
  static OnFeature NewError_0103_SwapFRTCNotAuhtorized;
  // The errors for an external catalog, 0104 and 0106, take one text more than 0105 and 0107 for
  // an internal one. With a text left out or added, the call doesn't compile, which guards against
  // mixing up the two kinds.
  static OnThreeTexts NewError_0104_InvalidExternalQXCatalog;
  static OnTwoTexts NewError_0105_InvalidInternalQXCatalog;
  static OnThreeTexts NewError_0106_StartupNotFoundInExternalQXCatalog;
  static OnTwoTexts NewError_0107_StartupNotFoundInInternalQXCatalog;
  static OnFeature NewError_0108_ImpossibleToSynchronizeFRTC_AttError;
  static Plain NewError_0109_ImpossibleToCutAndPasteAsSpecImportWithoutLink;
  // `reason` is for the message and `debugText` for the debug output. Both are of the same type,
  // so mind their order.
  static ZORError* NewError_0110_BadImplemenationOfExposedAttrKeys(const char* file, int line,
                                                                   ZORBaseUnknown* feature,
                                                                   const ZORUnicodeString& reason,
                                                                   const ZORUnicodeString& debugText);
  static ZORError* NewError_0111_SynchroErrorInManageInputBreps(const char* file, int line,
                                                                ZORBaseUnknown* feature,
                                                                const ZORUnicodeString& first,
                                                                const ZORUnicodeString& second,
                                                                const ZORUnicodeString& debugText);
  static Plain NewError_0112_ImportNotImplementedByApplication;
  static OnFeature NewError_0113_InvalidFuncElemForImport;
  // Names the unsuitable elements in a list beside the feature. 0113 takes one feature and no
  // list.
  static ZORError* NewError_0114_InvalidFuncElemsForImport(const char* file, int line,
                                                           ZORBaseUnknown* feature,
                                                           const ZORListValZORBaseUnknown_var& elements,
                                                           const ZORUnicodeString& debugText);
  // Null when the elements whose update failed gave only warnings.
  static ZORError* NewError_0115_ErrorInUpdateOfInternalComponent(
      const char* file, int line, ZORBaseUnknown* specification,
      const ZORFmIsUpdateInternalFuncElemErrorsMngt& errors, const ZORUnicodeString& debugText);
  static ZORError* NewError_0116_CorruptedDataModel_BadAggregation(
      const char* file, int line, ZORBaseUnknown* feature, const ZORListValZORBaseUnknown_var& elements,
      const ZORUnicodeString& debugText);
  static OnFeature NewError_0117_BadUIData;
  static ZORError* NewError_0126_ErrorInReplaceImplementation(
      const char* file, int line, ZORBaseUnknown* feature, ZORBaseUnknown* replaced,
      ZORBaseUnknown* replacing, const ZORUnicodeString& reason, const ZORUnicodeString& debugText);
  // Takes the same arguments as 0115, so a caller can use one collection of errors for both. For
  // example, if two elements failed to update and both gave only warnings, 0115 returns null, and
  // this function is the one for that case.
  static ZORError* NewError_0128_WarningInUpdateOfInternalComponent(
      const char* file, int line, ZORBaseUnknown* specification,
      const ZORFmIsUpdateInternalFuncElemErrorsMngt& errors, const ZORUnicodeString& debugText);
  // The two lists of texts have the same type and differ only by position: first the operands that
  // are missing, then those of the CFE.
  static ZORError* NewError_0129_BadOperandsToConnectWihoutInternalCFE(
      const char* file, int line, ZORBaseUnknown* feature, ZORBaseUnknown* owner,
      const ZORListValZORUnicodeString& missingOperands, const ZORListValZORUnicodeString& cfeOperands,
      const ZORUnicodeString& debugText);

  // From here on the functions return a text by value: there is nothing to release and nothing for
  // ReturnError to take. A text that the caller drops is never seen by the designer. Errors and
  // texts share the numbers 0001 to 0129 without a gap, so a new entry must not reuse one of them
  // for another message.
  static ZORUnicodeString NewMsg_Internal(const char* file, int line, const ZORUnicodeString& debugText);
  // The texts with CanBeDeleted in their names differ in how many features they name: three here,
  // two for 0016, and one each for 0031, 0032 and 0049.
  static ZORUnicodeString NewMsg_0003_CanBeDeleted(const char* file, int line, ZORBaseUnknown* first,
                                                   ZORBaseUnknown* second, ZORBaseUnknown* third,
                                                   const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0016_CanBeDeleted(const char* file, int line, ZORBaseUnknown* first,
                                                   ZORBaseUnknown* second, const ZORUnicodeString& debugText);
  // Empty for a feature that is neither a functional body nor a specification in one.
  static ZORUnicodeString NewMsg_0021_ComputingErrorInCFS(ZORBaseUnknown* feature,
                                                          const ZORUnicodeString& diagnostic,
                                                          const ZORUnicodeString& debugText);
  // Reasons why an element can't move to another functional body: the message 0022A can end with
  // one of them.
  static ZORUnicodeString NewMsg_0022A_FixedPlace(ZORBaseUnknown* element);
  // Takes the element that has to stay, like the variants FixedPlace and Modifier. ThereIsOne
  // takes the functional body instead. The parameter type is the same, so the compiler doesn't
  // notice the wrong one.
  static ZORUnicodeString NewMsg_0022A_Inactive(ZORBaseUnknown* element);
  // `others` lists further elements that the reason concerns, so the caller has to gather them
  // first.
  static ZORUnicodeString NewMsg_0022A_Modifier(ZORBaseUnknown* element,
                                                const ZORListValZORBaseUnknown_var& others);
  static ZORUnicodeString NewMsg_0022A_ThereIsOne(ZORBaseUnknown* body);
  static ZORUnicodeString NewMsg_0031_CanBeDeleted(const char* file, int line, ZORBaseUnknown* feature,
                                                   const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0032_CanBeDeleted(const char* file, int line, ZORBaseUnknown* feature,
                                                   const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0048_CanBeCopied(const char* file, int line, ZORBaseUnknown* feature,
                                                  const ZORUnicodeString& debugText);
  // Like the other functions here without `file`, `line` and `debugText`, it can't report the
  // caller's place. Use 0048_CanBeCopied where that is wanted.
  static ZORUnicodeString NewMsg_0048_SubResult(ZORBaseUnknown* subResult);
  static ZORUnicodeString NewMsg_0049_CanBeDeleted(const char* file, int line, ZORBaseUnknown* feature,
                                                   const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0049_RootSet(ZORBaseUnknown* rootSet);
  static ZORUnicodeString NewMsg_0063_InvalidReplaceNotSameFuncBody(const char* file, int line,
                                                                    ZORBaseUnknown* first,
                                                                    ZORBaseUnknown* second,
                                                                    const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0064_InvalidReplaceCycleDetected(const char* file, int line,
                                                                  ZORBaseUnknown* first,
                                                                  ZORBaseUnknown* second,
                                                                  const ZORUnicodeString& debugText);
  // For a specification with several inputs, which come as a list. 0119 is for one without input
  // and so has no such parameter.
  static ZORUnicodeString NewMsg_0118_NotAuthorizedFuncSpecWithInternalModifierMultiInput(
      const char* file, int line, ZORBaseUnknown* specification, ZORListValZORBaseUnknown_var* inputs,
      const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0119_NotAuthorizedFuncSpecWithInternalModifierWithoutInput(
      const char* file, int line, ZORBaseUnknown* specification, const ZORUnicodeString& debugText);
  // `first` and `second` are two lists of the same type, told apart only by order, and neither
  // pointer is const.
  static ZORUnicodeString NewMsg_0120_InvalidBRepsAggregatedByGeneratorOfModifier(
      const char* file, int line, ZORBaseUnknown* specification, ZORBaseUnknown* generator,
      ZORListValZORBaseUnknown_var* first, ZORListValZORBaseUnknown_var* second,
      const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0121_InvalidGeneratorOfModifier(const char* file, int line,
                                                                 ZORBaseUnknown* specification,
                                                                 ZORBaseUnknown* generator,
                                                                 const ZORUnicodeString& debugText);
  // `text` goes into the message, `debugText` doesn't. Use an empty `text` rather than leaving it
  // out, as the parameter has no default.
  static ZORUnicodeString NewMsg_0122_ModifierCannotModifyBecauseTheBehaviorOfFuncSpecIsNotCompatible(
      const char* file, int line, ZORBaseUnknown* specification, ZORBaseUnknown* modifier,
      const ZORUnicodeString& text, const ZORUnicodeString& debugText);
  static ZORUnicodeString NewMsg_0123_ModifyInputModified(const ZORUnicodeString& text);
  // The text comes before the three features here, unlike in 0125, where each feature is followed
  // by its own text.
  static ZORUnicodeString NewMsg_0124_BadFuncBodyInput(const ZORUnicodeString& text, ZORBaseUnknown* first,
                                                       ZORBaseUnknown* second, ZORBaseUnknown* third);
  // Features and texts alternate: `firstText` belongs to `first` and `secondText` to `second`. As
  // the types alternate, too, swapping a feature with its text doesn't compile, but swapping the
  // two pairs does.
  static ZORUnicodeString NewMsg_0125_ImpossibleToModifyInput(
      const char* file, int line, ZORBaseUnknown* first, const ZORUnicodeString& firstText,
      ZORBaseUnknown* second, const ZORUnicodeString& secondText, const ZORUnicodeString& debugText);
  // Returns an empty text when there are no unresolved elements to name.
  static ZORUnicodeString NewMsg_0127_UnresolvedBRepsInOtherInputs(const char* file, int line,
                                                                   ZORBaseUnknown* specification,
                                                                   ZORBaseUnknown* element,
                                                                   const ZORUnicodeString& text,
                                                                   ZORListValZORBaseUnknown_var* unresolved,
                                                                   const ZORUnicodeString& debugText);
};
