#include "ManagedResultTrace.h"

#include "Flags.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "ZORError.h"
#include "ZORFmManageContribution.h"

namespace {

bool Traces() { return IsTraced("Update") || IsTraced("Import"); }

bool IsUpToDate(ZORBaseUnknown* feature) {
  ZORBoolean upToDate = FALSE;
  return feature && Succeeded(TrevalonBasicServices::IsUpToDate(feature, upToDate)) && upToDate;
}

// What went out of date on the way, after an update, a build, and anything else.
struct Change {
  const char *update, *build, *other;
};
constexpr Change OnlyPiece = {"Only swap EFS not UpToDate after EFS Update",
                              "Only EFS swap not UpToDate after EFS Build", "ManageResult"};
constexpr Change OnlySpecification = {"Only swap FuncSpec not UpToDate after EFS Update",
                                      "Only FuncSpec swap not UpToDate after EFS Build", "ManageResult"};
constexpr Change PieceOfStale = {"EFS swap not UpToDate EFS after Update",
                                 "EFS swap not UpToDate after EFS Build", ""};
constexpr Change Both = {"EFS & FuncSpec swap not UpToDate after EFS Update",
                         "EFS & FuncSpec swap not UpToDate after EFS Build", ""};
constexpr Change Alone = {"FuncSpec swap not UpToDate after Update", "FuncSpec swap not UpToDate after Build",
                          "ManageResult"};
constexpr Change Untold = {"ManageResult", "ManageResult", "ManageResult"};

const char* TextOf(const Change& change, unsigned int mode) {
  if (HasFlags(mode, ZORFmManageContribution_WithUpdate)) return change.update;
  return HasFlags(mode, ZORFmManageContribution_WithBuild) ? change.build : change.other;
}

}  // namespace

ManagedResultTrace::ManagedResultTrace(ZORBaseUnknown* piece, ZORBaseUnknown* specification,
                                       const char* label)
    : m_piece(piece), m_specification(specification), m_label(label) {
  if (!Traces()) return;
  m_pieceWasUpToDate = ::IsUpToDate(piece);
  m_specificationWasUpToDate = ::IsUpToDate(specification);
  ZORTrace(ZORTraceKind::Information, ZORUnicodeString(" >>> Start ManageResult ") + m_label + Names());
}

void ManagedResultTrace::End(unsigned int mode) const {
  if (!Traces()) return;
  const bool pieceIs = ::IsUpToDate(m_piece), specificationIs = ::IsUpToDate(m_specification);
  const bool pieceLeft = m_pieceWasUpToDate && !pieceIs;
  const bool specificationLeft = m_specificationWasUpToDate && !specificationIs;
  const Change* change = nullptr;
  if (!m_piece) {
    if (specificationLeft) change = &Alone;
  } else if (pieceLeft) {
    change = specificationLeft ? &Both : specificationIs ? &OnlyPiece : &PieceOfStale;
  } else if (specificationLeft) {
    change = pieceIs ? &OnlySpecification : &Untold;
  }
  if (change) {
    ZORTrace(HasFlags(mode, ZORFmManageContribution_WithUpdate) ? ZORTraceKind::Warning
                                                                : ZORTraceKind::Information,
             ZORUnicodeString(TextOf(*change, mode)) + " (" + Names() + ")");
  }
  const auto state = [&](const char* kind, bool upToDate) {
    return ZORUnicodeString(" <") + kind + (upToDate ? "Updated> " : "NotUpdated> ");
  };
  ZORTrace(ZORTraceKind::Information,
           ZORUnicodeString(" <<< End ManageResult ") + m_label + Names() +
               (m_piece ? state("EFS ", pieceIs) + state("FuncSpec ", specificationIs)
                        : state("", specificationIs)));
}

void ManagedResultTrace::EndWithError(ZORError* error) const {
  if (!error || (!Traces() && !IsTraced("Error"))) return;
  ZORTrace(ZORTraceKind::Error, ZORUnicodeString(" <<< Error in ManageResult ") + m_label + Names() +
                                    " (Error :" + error->GetNLSMessage() + ") ");
}

ZORUnicodeString ManagedResultTrace::Names() const {
  return (m_piece ? Dump(m_piece) + " of " : ZORUnicodeString()) + Dump(m_specification);
}
