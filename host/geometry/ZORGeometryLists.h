// Declares classes of the geometry, and names their handles and lists.
#pragma once

#include "ZORLists.h"

class ZORBody;
class ZORBrpObject;
class ZORBrpTechnoGroup;
class ZORCell;
class ZORDomain;
class ZORFace;
class ZORGeoFactory;
class ZORGeometry;
class ZORIBRepAccess;
class ZORVGXDiagnosis;

using ZORBody_var = ZORHandle<ZORBody>;
using ZORCell_var = ZORHandle<ZORCell>;
using ZORFace_var = ZORHandle<ZORFace>;
using ZORGeoFactory_var = ZORHandle<ZORGeoFactory>;
using ZORGeometry_var = ZORHandle<ZORGeometry>;
using ZORIBRepAccess_var = ZORHandle<ZORIBRepAccess>;

using ZORListPtrZORBody = ZORListPtr<ZORBody>;
using ZORListPtrZORBrpObject = ZORListPtr<ZORBrpObject>;
using ZORListPtrZORBrpTechnoGroup = ZORListPtr<ZORBrpTechnoGroup>;
using ZORListPtrZORCell = ZORListPtr<ZORCell>;
using ZORListPtrZORDomain = ZORListPtr<ZORDomain>;
using ZORListPtrZORFace = ZORListPtr<ZORFace>;
using ZORListPtrZORIBRepAccess = ZORListPtr<ZORIBRepAccess>;
using ZORListPtrZORVGXDiagnosis = ZORListPtr<ZORVGXDiagnosis>;
