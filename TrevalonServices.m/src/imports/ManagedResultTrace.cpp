/*
 * Traces how managing a result changes whether a piece and its specification are up to date. The
 * constructor notes the state of both and traces the start; End asks again, compares, and names
 * what went out of date in between. EndWithError traces the error that ended the work instead. The
 * piece may be null, and then only the specification is told about.
 */
#include "ManagedResultTrace.h"

#include "Flags.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "ZORError.h"
#include "ZORFmManageContribution.h"

namespace {

bool IsUpdateOrImportTraced() { return IsTraced("Update") || IsTraced("Import"); }

// A null feature, or one that can't be asked, counts as not up to date. It can therefore never
// appear to go out of date.
bool IsUpToDate(ZORBaseUnknown* feature) {
  ZORBoolean upToDate = FALSE;
  return feature && Succeeded(TrevalonBasicServices::IsUpToDate(feature, upToDate)) && upToDate;
}

// The texts that tell what went out of date: by an update, by a build, and by anything else.
struct LateTexts {
  // `other` is taken when the mode has neither the flag for an update nor the one for a build.
  const char *update, *build, *other;
};
constexpr LateTexts OnlyPiece = {"Only swap EFS not UpToDate after EFS Update",
                                 "Only EFS swap not UpToDate after EFS Build", "ManageResult"};
constexpr LateTexts OnlySpecification = {"Only swap FuncSpec not UpToDate after EFS Update",
                                         "Only FuncSpec swap not UpToDate after EFS Build", "ManageResult"};
constexpr LateTexts PieceOfLateSpecification = {"EFS swap not UpToDate EFS after Update",
                                                "EFS swap not UpToDate after EFS Build", ""};
constexpr LateTexts PieceAndSpecification = {"EFS & FuncSpec swap not UpToDate after EFS Update",
                                             "EFS & FuncSpec swap not UpToDate after EFS Build", ""};
constexpr LateTexts SpecificationWithoutPiece = {"FuncSpec swap not UpToDate after Update",
                                                 "FuncSpec swap not UpToDate after Build", "ManageResult"};
constexpr LateTexts SpecificationOfLatePiece = {"ManageResult", "ManageResult", "ManageResult"};

const char* TextOf(const LateTexts& texts, unsigned int mode) {
  // The update is asked first, so it decides the text when both flags are set.
  if (HasFlags(mode, ZORFmManageContribution_WithUpdate)) return texts.update;
  return HasFlags(mode, ZORFmManageContribution_WithBuild) ? texts.build : texts.other;
}

}  // namespace

ManagedResultTrace::ManagedResultTrace(ZORBaseUnknown* piece, ZORBaseUnknown* specification,
                                       const char* label)
    : m_piece(piece), m_specification(specification), m_label(label) {
  // Asking for the state is work that only the trace needs, so it is skipped when neither topic is
  // traced.
  if (!IsUpdateOrImportTraced()) return;
  m_pieceWasUpToDate = ::IsUpToDate(piece);
  m_specificationWasUpToDate = ::IsUpToDate(specification);
  ZORTrace(ZORTraceKind::Information, ZORUnicodeString(" >>> Start ManageResult ") + m_label + Names());
}

void ManagedResultTrace::End(unsigned int mode) const {
  if (!IsUpdateOrImportTraced()) return;
  const bool isPieceUpToDate = ::IsUpToDate(m_piece), isSpecificationUpToDate = ::IsUpToDate(m_specification);
  // Only a change from up to date to not up to date counts. What was late before the start isn't
  // blamed on this work.
  const bool pieceWentLate = m_pieceWasUpToDate && !isPieceUpToDate;
  const bool specificationWentLate = m_specificationWasUpToDate && !isSpecificationUpToDate;
  const LateTexts* texts = nullptr;
  if (!m_piece) {
    if (specificationWentLate) texts = &SpecificationWithoutPiece;
  } else if (pieceWentLate) {
    // When only the piece went late, the specification is either still up to date or was late
    // already. For example, piece true to false with specification false to false gives
    // PieceOfLateSpecification; with specification true to true it gives OnlyPiece.
    texts = specificationWentLate     ? &PieceAndSpecification
            : isSpecificationUpToDate ? &OnlyPiece
                                      : &PieceOfLateSpecification;
  } else if (specificationWentLate) {
    // The piece didn't go late here, so if it isn't up to date now, it was late from the start.
    texts = isPieceUpToDate ? &OnlySpecification : &SpecificationOfLatePiece;
  }
  // Without a change for the worse `texts` stays null, and only the closing line below is traced.
  if (texts) {
    // Going late after an update is a warning, as the update should have left things up to date;
    // otherwise it is mere information.
    ZORTrace(HasFlags(mode, ZORFmManageContribution_WithUpdate) ? ZORTraceKind::Warning
                                                                : ZORTraceKind::Information,
             ZORUnicodeString(TextOf(*texts, mode)) + " (" + Names() + ")");
  }
  const auto state = [&](const char* kind, bool upToDate) {
    return ZORUnicodeString(" <") + kind + (upToDate ? "Updated> " : "NotUpdated> ");
  };
  // The final states are told even when nothing changed. Without a piece, the single state carries
  // no label.
  ZORTrace(ZORTraceKind::Information,
           ZORUnicodeString(" <<< End ManageResult ") + m_label + Names() +
               (m_piece ? state("EFS ", isPieceUpToDate) + state("FuncSpec ", isSpecificationUpToDate)
                        : state("", isSpecificationUpToDate)));
}

void ManagedResultTrace::EndWithError(ZORError* error) const {
  // The topic Error is enough here, so an error can be traced without the start line that belongs
  // to it.
  if (!error || (!IsUpdateOrImportTraced() && !IsTraced("Error"))) return;
  ZORTrace(ZORTraceKind::Error, ZORUnicodeString(" <<< Error in ManageResult ") + m_label + Names() +
                                    " (Error :" + error->GetNLSMessage() + ") ");
}

ZORUnicodeString ManagedResultTrace::Names() const {
  return (m_piece ? Dump(m_piece) + " of " : ZORUnicodeString()) + Dump(m_specification);
}
