#include "TrevalonImportUserDataServices.h"

#include <optional>

#include "ApplicationTrace.h"
#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ImportedPieces.h"
#include "LinkTrace.h"
#include "OutError.h"
#include "ReturnNewError.h"
#include "StepOutcome.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportServices.h"
#include "ZOREnvironment.h"
#include "ZORFmIsImportData.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORICFS.h"
#include "ZORIFmImportMngt.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using ElementaryImports = TrevalonElementaryImportServices;
using Errors = TrevalonErrorObjServices;
using NewError = decltype(&Errors::NewError_0050_ImpossibleToCreateData);

// Whether an application that fails to make or update its data only causes a warning. An environment variable
// asks for this.
bool FailuresAreWarnings() {
  static const bool defined = ZORGetEnvValue("FM_NO_CHECK_IMPORT_USER_DATA") == 0;
  return defined;
}

// --- One question to the application

struct Question {
  const char* operation;
  NewError newError;  // makes the error when the application fails without one
  ZORUnicodeString (*describe)(ZORBaseUnknown*) = &Dump;  // describes the import in traces
};

// Calls the application between trace lines that name the operation. An error becomes the host's last error,
// or goes to the caller if he asked for it.
template <class Call>
HRESULT Ask(ZORBaseUnknown* import, const Question& question, Call&& call, ZORError** error = nullptr) {
  const auto trace = [&](const char* begin, const char* end) {
    Trace("Import",
          [&] { return begin + ZORUnicodeString(question.operation) + end + question.describe(import); });
  };
  trace(" --- Start Applicative ", "(..) for Import ");
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, call);
  const bool isDone = !raised && (Succeeded(code) || code == E_NOTIMPL);
  trace(" --- End Applicative ", isDone ? "(..) OK for Import " : "(..) with Error for Import ");
  if (isDone) return code;
  if (raised) TraceRaised(import, question.operation, *raised);
  if (error) {
    if (raised) Empty(error);
    // The application may have handed out an error itself.
    if (*error) return code;
    *error = raised ? raised : question.newError(__FILE__, __LINE__, import, "");
    return E_FAIL;
  }
  if (raised) return ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised);
  return ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, code)
             ? code
             : static_cast<HRESULT>(ReturnNewError(question.newError, import, ""));
}

// --- Data made and brought in line

const Question Creation{"CreateData", &Errors::NewError_0050_ImpossibleToCreateData, &DumpWithState};
const Question Synchronization{"SynchronizeData", &Errors::NewError_0054_ImportSynchronizeDataError};

// Lets the application make or update its data on the import. `call` gets the application's interface, the
// source, and the combining shapes of source and import. S_FALSE: the application has answered S_FALSE or
// E_NOTIMPL, or has failed while failures only count as warnings.
template <class Call>
HRESULT HandleData(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                   ZORBaseUnknown* targetCFS, const Question& question, Call&& call) {
  const ZORIFmImportMngt_var management(import);
  if (!management) return S_OK;
  const ZORISpecObject_var feature(source);
  const ZORICFS_var from(sourceCFS), to(targetCFS);
  if (!feature || !from || !to) return E_FAIL;

  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const HRESULT code =
      Ask(import, question, [&] { return call(*management, feature.Get(), from.Get(), to.Get()); });
  if (code == E_NOTIMPL) return S_FALSE;
  if (Succeeded(code) && code != S_FALSE) return code;
  const bool isWarning = code == S_FALSE;
  const bool mayFail = FailuresAreWarnings();
  if (mayFail || IsTraced("Import") || IsTraced("Error")) {
    TraceApplication(isWarning ? ZORTraceKind::Warning : ZORTraceKind::Error, import, question.operation,
                     isWarning ? "return S_FALSE" : "return FAILED");
  }
  if (!mayFail) return code;
  if (!isWarning) {
    ZORTrace(ZORTraceKind::Error,
             " runtime variable FM_NO_CHECK_IMPORT_USER_DATA=1  => Force return S_FALSE");
  }
  ZORMbiErrorServices::DumpLastError(__FILE__, __LINE__);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return S_FALSE;
}

HRESULT CreateDataOn(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
                     ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, ZORBoolean withLink) {
  return HandleData(import, source, sourceCFS, targetCFS, Creation,
                    [&](ZORIFmImportMngt& management, ZORISpecObject* feature, ZORICFS* from, ZORICFS* to) {
                      return management.CreateData(configuration, feature, from, to, withLink);
                    });
}

HRESULT UpdateData(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
                   ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, unsigned int infos) {
  const int force = HasFlags(infos, ZORFmSynchroImportInfos_Force) ? 1 : 0;
  return HandleData(import, source, sourceCFS, targetCFS, Synchronization,
                    [&](ZORIFmImportMngt& management, ZORISpecObject* feature, ZORICFS* from, ZORICFS* to) {
                      return management.SynchronizeData(configuration, feature, from, to, force);
                    });
}

// Runs a step for the import and its source, then for each elementary import in `data` and its source, until
// one fails. `mode` may leave out the import itself, or its elementary imports. `own` is the answer for the
// import alone, `elementary` that for the import and its elementary imports together.
class StepForAll {
 public:
  template <class Step>
  StepForAll(ZORBaseUnknown* import, const ZORFmIsImportData& data, ZORFmImportUserDataMngt mode,
             const char* operation, Step&& step)
      : m_operation(operation) {
    if (mode < ZORFmImportUserDataMngt_All || mode > ZORFmImportUserDataMngt_OnlyElementaryImport) return;
    own = mode == ZORFmImportUserDataMngt_OnlyElementaryImport ? S_FALSE
                                                               : AddWarning(step(import, data.sourceElement));
    elementary = own;
    if (Failed(own) || mode == ZORFmImportUserDataMngt_OnlyImport) return;

    ZORBoolean isElementary = FALSE;
    if (Failed(ElementaryImports::IsAElementaryImport(import, isElementary))) {
      elementary = E_FAIL;
    } else if (isElementary) {
      // An elementary import has no pieces: the step runs for the import itself.
      own = elementary = AddWarning(RunTraced(import, data.sourceElement, "", step));
    } else if (TellsPieces(data)) {
      RunForPieces(data, step);
    }
  }

  // Makes the error of a warning the host's last error again. If no warning had one, `code` is the answer.
  HRESULT PassUp(HRESULT code) const { return m_warning ? m_warning->PassUp() : code; }

  HRESULT own = E_FAIL;
  HRESULT elementary = E_FAIL;

 private:
  template <class Step>
  void RunForPieces(const ZORFmIsImportData& data, Step&& step) {
    int count = 0;
    elementary = ElementaryImports::GetNbElementaryImport(data, count);
    if (Failed(elementary)) return;
    if (!count) {
      elementary = own;
      return;
    }
    bool all = true;
    for (int i = 1; i <= count; ++i) {
      const ZORBaseUnknown_var piece = (*data.elementaryImports)[i];
      all = all && piece;
      const ZORBaseUnknown_var source = (*data.elementarySources)[i];
      if (!piece || Succeeded(AddWarning(RunTraced(piece, source, std::to_string(i) + " ", step)))) continue;
      all = false;
      break;
    }
    elementary = !all ? E_FAIL : m_hasWarned ? S_FALSE : S_OK;
  }

  HRESULT AddWarning(HRESULT code) {
    if (code != S_FALSE) return code;
    m_hasWarned = true;
    if (!m_warning && ZORMbiErrorServices::ExistLastError(__FILE__, __LINE__, code)) m_warning.emplace(code);
    return code;
  }

  // Runs the step, and traces whether the application has put the import out of date: that causes another
  // update.
  template <class Step>
  HRESULT RunTraced(ZORBaseUnknown* import, ZORBaseUnknown* source, const std::string& index,
                    Step&& step) const {
    const auto isUpToDate = [&] { return Says(&TrevalonBasicServices::IsUpToDate, import); };
    const bool wasUpToDate = IsTraced("Import") && isUpToDate();
    const HRESULT code = step(import, source);
    Trace("Import", [&] {
      return "After Applicative " + ZORUnicodeString(m_operation) + "(..) : ElementaryImport " + index +
             Dump(import) +
             (isUpToDate()  ? " <Updated> "
              : wasUpToDate ? " swaped <NotUpToDate> "
                            : " already <NotUpToDate> ");
    });
    return code;
  }

  const char* m_operation;
  std::optional<StepOutcome> m_warning;
  bool m_hasWarned = false;
};

// --- Data compared and upgraded

// Calls `askOne` for each elementary import that has a source. E_FAIL when one call failed.
template <class AskOne>
HRESULT ForElementaryImports(ZORBaseUnknown* import, ZORBaseUnknown* source, AskOne&& askOne) {
  ZORBoolean isElementary = FALSE;
  if (Failed(ElementaryImports::IsAElementaryImport(import, isElementary))) return E_FAIL;
  if (isElementary || !TrevalonImportServices::WithElementaryImport(import)) return S_FALSE;
  Features imports, sources;
  ElementaryImports::GetListOfElementaryImportAndAssociatedSource(import, source, imports, sources);
  if (!imports.Size()) return S_FALSE;
  bool all = true;
  for (int i = 1; i <= imports.Size(); ++i) {
    const ZORBaseUnknown_var itsSource = i <= sources.Size() ? sources[i] : nullptr;
    if (!imports[i] || (itsSource && Failed(askOne(imports[i], itsSource)))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// The answers of the elementary imports together. Without any answer nobody refuses, but nobody
// agrees either.
class JointAnswer {
 public:
  HRESULT AddAnswer(HRESULT code, ZORBoolean answer) {
    if (Succeeded(code)) {
      m_isAsked = true;
      m_isYes = m_isYes && answer;
    }
    return code;
  }
  bool NobodyRefuses() const { return m_isYes; }
  bool AllAgree() const { return m_isAsked && m_isYes; }

 private:
  bool m_isAsked = false;
  bool m_isYes = true;
};

// Whether the import agrees, and none of its elementary imports refuses. An application that doesn't answer
// counts as a yes.
template <class AskPiece, class AskItself>
HRESULT AskWithPieces(ZORBaseUnknown* import, ZORBaseUnknown* source, const Question& question,
                      AskPiece&& askPiece, AskItself&& askItself, ZORBoolean& agree) {
  JointAnswer answersOfPieces;
  const HRESULT asked =
      ForElementaryImports(import, source, [&](ZORBaseUnknown* piece, ZORBaseUnknown* itsSource) {
        ZORBoolean answer = FALSE;
        const HRESULT code = askPiece(piece, itsSource, answer);
        return answersOfPieces.AddAnswer(code, answer);
      });
  const ZORISpecObject_var feature(source);
  if (!feature) return E_FAIL;
  ZORBoolean ownAnswer = FALSE;
  HRESULT code = Ask(import, question, [&] { return askItself(feature, ownAnswer); });
  if (code == E_NOTIMPL) {
    ownAnswer = TRUE;
    code = S_OK;
  }
  if (Failed(code) || Failed(asked)) return E_FAIL;
  agree = ownAnswer && answersOfPieces.NobodyRefuses();
  return code;
}

}  // namespace

HRESULT TrevalonImportUserDataServices::CreateImportUserData(ZORBaseUnknown* import,
                                                             ZORSoftwareConfiguration* configuration,
                                                             ZORBaseUnknown* source,
                                                             ZORBaseUnknown* sourceCFS,
                                                             ZORBaseUnknown* targetCFS, ZORBoolean withLink) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  return CreateDataOn(import, configuration, source, sourceCFS, targetCFS, withLink);
}

// Lets the application make its data on the import and on its elementary imports, as far as `mode` asks for
// them. A failure is only reported when it concerns the import itself.
HRESULT TrevalonImportUserDataServices::CreateImportUserData(ZORBaseUnknown* import,
                                                             ZORSoftwareConfiguration* configuration,
                                                             ZORFmIsImportData& data, ZORBoolean withLink,
                                                             ZORFmImportUserDataMngt mode) {
  if (!import) return ArgumentError();
  const StepForAll outcome(
      import, data, mode, "CreateData", [&](ZORBaseUnknown* element, ZORBaseUnknown* source) {
        return CreateImportUserData(element, configuration, source, data.sourceCFS, data.targetCFS, withLink);
      });
  if (Failed(outcome.own)) return E_FAIL;
  // If the application has given a warning, it becomes the host's last error again.
  outcome.PassUp(outcome.own);
  return outcome.own;
}

HRESULT TrevalonImportUserDataServices::SynchronizeImportUserData(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
    ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, unsigned int infos) {
  // Without a source, the data stay as they are.
  if (!import || !source || !sourceCFS || !targetCFS) return S_OK;
  return UpdateData(import, configuration, source, sourceCFS, targetCFS, infos);
}

HRESULT TrevalonImportUserDataServices::SynchronizeImportUserData(ZORBaseUnknown* import,
                                                                  ZORSoftwareConfiguration* configuration,
                                                                  ZORFmIsImportData& data, unsigned int infos,
                                                                  ZORFmImportUserDataMngt mode) {
  if (!import) return ArgumentError();
  const StepForAll outcome(import, data, mode, "SynchronizeImportUserData",
                           [&](ZORBaseUnknown* element, ZORBaseUnknown* source) {
                             return SynchronizeImportUserData(element, configuration, source, data.sourceCFS,
                                                              data.targetCFS, infos);
                           });
  return Failed(outcome.own) || Failed(outcome.elementary) ? E_FAIL : outcome.PassUp(outcome.elementary);
}

// Asks the application whether its data on the import and on its pieces are in line with the source.
HRESULT TrevalonImportUserDataServices::IsSynchronizedImportUserData(ZORBaseUnknown* import,
                                                                     ZORSoftwareConfiguration* configuration,
                                                                     ZORBaseUnknown* source,
                                                                     ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                                     ZORBoolean& synchronized) {
  synchronized = TRUE;
  if (!import || !source || !sourceCFS || !targetCFS) return S_OK;
  const ZORIFmImportMngt_var management(import);
  if (!management) return S_OK;

  synchronized = FALSE;
  return AskWithPieces(
      import, source, {"IsSynchronizedData", &Errors::NewError_0054_ImportSynchronizeDataError},
      [&](ZORBaseUnknown* piece, ZORBaseUnknown* itsSource, ZORBoolean& answer) {
        return IsSynchronizedImportUserData(piece, configuration, itsSource, sourceCFS, targetCFS, answer);
      },
      [&](const ZORISpecObject_var& feature, ZORBoolean& answer) {
        return management->IsSynchronizedData(configuration, feature, sourceCFS, targetCFS, answer);
      },
      synchronized);
}

// Asks the application whether its data on the import and on its pieces can be upgraded.
HRESULT TrevalonImportUserDataServices::IsImportDataUpgradable(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
    ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, ZORBoolean& upgradable) {
  upgradable = FALSE;
  if (!import || !source || !targetCFS) return ArgumentError();
  const ZORIFmImportMngt_var management(import);
  if (!management) {
    upgradable = TRUE;
    return S_OK;
  }

  return AskWithPieces(
      import, source, {"IsDataUpgradable", &Errors::NewError_0056_ImportUpgradeDataError},
      [&](ZORBaseUnknown* piece, ZORBaseUnknown* itsSource, ZORBoolean& answer) {
        return IsImportDataUpgradable(piece, configuration, itsSource, sourceCFS, targetCFS, answer);
      },
      [&](const ZORISpecObject_var& feature, ZORBoolean& answer) {
        return management->IsDataUpgradable(configuration, feature, ZORICFS_var(sourceCFS),
                                            ZORICFS_var(targetCFS), answer);
      },
      upgradable);
}

// Upgrades the application's data on the import and on its pieces.
HRESULT TrevalonImportUserDataServices::UpgradeImportData(ZORBaseUnknown* import,
                                                          ZORSoftwareConfiguration* configuration,
                                                          ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                          ZORBaseUnknown* targetCFS, ZORBoolean hasLink,
                                                          ZORBoolean& upgraded) {
  upgraded = FALSE;
  if (!import || !source || !targetCFS) return ArgumentError();
  const ZORIFmImportMngt_var management(import);
  JointAnswer answersOfPieces;
  const HRESULT asked =
      ForElementaryImports(import, source, [&](ZORBaseUnknown* piece, ZORBaseUnknown* itsSource) {
        ZORBoolean isPieceUpgraded = FALSE;
        const HRESULT code = UpgradeImportData(piece, configuration, itsSource, sourceCFS, targetCFS, hasLink,
                                               isPieceUpgraded);
        return answersOfPieces.AddAnswer(code, isPieceUpgraded);
      });
  if (!management) return S_OK;
  const ZORISpecObject_var feature(source);
  if (!feature) return E_FAIL;
  ZORBoolean isOwnUpgraded = FALSE;
  HRESULT code = Ask(import, {"UpgradeData", &Errors::NewError_0056_ImportUpgradeDataError}, [&] {
    return management->UpgradeData(configuration, feature, ZORICFS_var(sourceCFS), ZORICFS_var(targetCFS),
                                   hasLink, isOwnUpgraded);
  });
  if (code == E_NOTIMPL) {
    isOwnUpgraded = FALSE;
    code = S_OK;
  }
  if (Failed(code) || Failed(asked)) return E_FAIL;
  upgraded = isOwnUpgraded || answersOfPieces.AllAgree();
  return code;
}

HRESULT TrevalonImportUserDataServices::IsAlgorithmConfigurationUpgradable(ZORBaseUnknown* import,
                                                                           ZORBoolean& upgradable) {
  upgradable = FALSE;
  if (!import) return ArgumentError();
  const ZORIFmImportMngt_var management(import);
  const HRESULT code =
      !management
          ? E_NOTIMPL
          : Ask(import, {"IsAlgorithmConfigurationUpgradable", &Errors::NewError_0056_ImportUpgradeDataError},
                [&] {
                  ZORSoftwareConfiguration_var stored;
                  int toStore = 0;
                  int status = 0;
                  return Succeeded(ZORMfAlgoConfigServices::ReadConfigurationInfos(import, stored.Receive(),
                                                                                   toStore, status))
                             ? management->IsAlgorithmConfigurationUpgradable(stored, upgradable)
                             : E_FAIL;
                });
  // An application that doesn't answer has nothing against the upgrade.
  if (code != E_NOTIMPL) return code;
  upgradable = TRUE;
  return S_FALSE;
}

HRESULT TrevalonImportUserDataServices::UpgradeDataForNewAlgorithmModification(ZORBaseUnknown* import,
                                                                               ZORBoolean& upgraded,
                                                                               ZORError** error) {
  upgraded = FALSE;
  if (error) *error = nullptr;
  if (!import) return ArgumentError();
  const ZORIFmImportMngt_var management(import);
  if (!management) return S_FALSE;
  const HRESULT code = Ask(
      import, {"UpgradeDataForNewAlgorithmModification", &Errors::NewError_0056_ImportUpgradeDataError},
      [&] { return management->UpgradeDataForNewAlgorithmModification(upgraded, error); }, error);
  if (code != E_NOTIMPL) return code;
  upgraded = FALSE;
  return S_FALSE;
}

HRESULT TrevalonImportUserDataServices::ManageUserAlgorithmModificationInBuild(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration) {
  if (!import || !configuration) return ArgumentError();
  const ZORIFmImportMngt_var management(import);
  if (!management) return S_FALSE;
  const HRESULT code =
      Ask(import, {"ManageUserAlgorithmModificationInBuild", &Errors::NewError_0056_ImportUpgradeDataError},
          [&] { return management->ManageUserAlgorithmModificationInBuild(configuration); });
  return code == E_NOTIMPL ? S_FALSE : code;
}
