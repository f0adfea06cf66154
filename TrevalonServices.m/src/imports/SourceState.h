// What an import has to know of an element of its source before it takes its shape.
#pragma once

#include "HResult.h"
#include "ZORFmImportType.h"

class ZORBaseUnknown;

// Not while the import is off or frozen: what it took then would be missed afterwards. A hidden import
// follows its source, as others may take it.
bool FollowsItsSource(ZORBaseUnknown* import);

// Whether the import follows a source that it hasn't taken over as it is now: its own stamp is written only
// after everything was. A source whose document isn't open counts as unchanged.
bool HasMissedChanges(ZORBaseUnknown* import);

// Whether the source was switched off or on, or something that holds it, which leaves no mark on the source.
// Also asked outside of updates: no while an application can't tell.
bool HasSourceGoneOffOrOn(ZORBaseUnknown* import);

// The document of the source isn't open: it counts as unchanged, unless another one stands in for it.
bool IsSourceClosed(ZORBaseUnknown* import);

// The source has gone from its open document: what was taken last stands, and nothing is left to follow.
bool IsSourceDeleted(ZORBaseUnknown* import);

// Whether an elementary specification changes the solid that stands by then. Others make a shape of their
// own.
bool IsDressup(ZORBaseUnknown* elementary);

// Whether a source of that type is switched off as a whole. A set isn't: it switches off what it holds.
inline bool HasActivity(ZORFmImportType type) {
  return type == ZORFmImportType_FunctionalSpecification || type == ZORFmImportType_FunctionalBody;
}

// Whether the source gives its shape to its own solid, as far as its activity tells. Only a dressup needs
// `import`: that may have taken a modifier as well, which replaces the dressup.
HRESULT GivesItsShape(ZORBaseUnknown* source, ZORBoolean& gives, ZORBaseUnknown* import = nullptr);

// Whether the source should give its shape, but can't be built. An element may keep the error of what it
// needs until it is built again: that isn't its own any more once it is up to date. What local work hides may
// fail as well, though its designer sees nothing of it.
bool IsInError(ZORBaseUnknown* source);

// Whether the source isn't up to date: in the same part it may be updated only after its copy. Its last
// change doesn't tell anything then.
bool IsStillChanging(ZORBaseUnknown* source);

// Whether the source lies in a late body of another part, whose designer may still take back what he does
// there. A body in error doesn't count: it stays late.
bool IsStillInWork(ZORBaseUnknown* source, ZORBaseUnknown* import);
