// Tells in what state an import and its source are.
#pragma once

#include "HResult.h"
#include "ZORFmImportType.h"

class ZORBaseUnknown;

// Whether the import takes over the changes of its source, if it has one. It doesn't while it is switched off
// or frozen. A hidden import does, as others may import it.
bool FollowsItsSource(ZORBaseUnknown* import);

// Whether the import follows a source that it must take over again. The answer is no while the
// source can't be reached.
bool HasMissedChanges(ZORBaseUnknown* import);

// Whether the source has begun or ceased to give its shape since the import took it, for example because the
// source's body was switched off. The answer is no while there is nothing to take over yet, and also when an
// application raises an error. So the function can be called outside of updates, too.
bool HasSourceGoneOffOrOn(ZORBaseUnknown* import);

// Whether the document of the source isn't open. It also counts as closed while another document stands in
// for it, as ZORFeatureLink.h explains.
bool IsSourceClosed(ZORBaseUnknown* import);

// Whether the source lay in another document, which is open, and was deleted there. The import
// keeps what it took last.
bool IsSourceDeleted(ZORBaseUnknown* import);

// Whether an elementary specification is a dress-up, which changes the solid that the body has so far. Other
// elementary specifications make a shape of their own.
bool IsDressup(ZORBaseUnknown* elementary);

// Whether a source of this type can be switched off as a whole. A set can't: only what it holds can
// be.
inline bool HasActivity(ZORFmImportType type) {
  return type == ZORFmImportType_FunctionalSpecification || type == ZORFmImportType_FunctionalBody;
}

// Whether the source gives its shape to the solid of its own body, as far as its activity tells. A modifier
// that is off gives the shape of what it modifies. `import` matters only for dress-ups: a dress-up gives
// nothing when the import has also taken a modifier that replaces it.
HRESULT GivesItsShape(ZORBaseUnknown* source, ZORBoolean& gives, ZORBaseUnknown* import = nullptr);

// Whether the source should give its shape, but can't be built. An old error counts only while the source
// isn't up to date. While the caller holds a ZORAllShown, elements that are hidden for local work count as
// well, though their designer doesn't see them fail.
bool IsInError(ZORBaseUnknown* source);

// Whether the source isn't up to date. Until it has been updated, its stamp doesn't tell whether it has
// changed.
bool IsStillChanging(ZORBaseUnknown* source);

// Whether the source lies in another part, in a body that isn't up to date: its designer may still take back
// what he does there. A body in error doesn't count, as it stays out of date.
bool IsStillInWork(ZORBaseUnknown* source, ZORBaseUnknown* import);
