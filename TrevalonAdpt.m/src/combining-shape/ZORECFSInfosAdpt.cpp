#include "ZORECFSInfosAdpt.h"

#include "CFSDefaults.h"
#include "ZOREnvironment.h"
#include "ZORTrace.h"

namespace {

using Names = ZORListValZORUnicodeString;
using Context = ZORICFSInfos::FM_CFSOperandsContext;

// Operands that one version has and the other hasn't.
struct Difference {
  Names added;
  Names removed;

  bool IsNone() const { return !added.Size() && !removed.Size(); }
};

Names NamesWithout(const Names& names, const Names& others) {
  Names rest;
  for (const ZORUnicodeString& name : names) {
    if (!others.Locate(name)) rest.Append(name);
  }
  return rest;
}

// Compares the operands that a type has in two versions.
class VersionComparison {
 public:
  VersionComparison(const ZORICFSInfos& infos, int version, int reference, const ZORUnicodeString& key)
      : m_infos(infos), m_version(version), m_reference(reference), m_key(key) {}

  // Finds the differences for two kinds of operands. When one kind can't be read, both differences stay
  // empty.
  void Compare(Context first, Difference& firstDifference, Context second,
               Difference& secondDifference) const {
    Difference one, other;
    if (!ReadDifference(first, one) || !ReadDifference(second, other)) return;
    firstDifference = one;
    secondDifference = other;
  }

  bool IsNewer() const { return m_version > m_reference; }
  ZORUnicodeString GetText() const {
    return std::to_string(m_version) + " =!  Ref version : " + std::to_string(m_reference);
  }

 private:
  bool ReadDifference(Context context, Difference& difference) const {
    Names ofVersion, ofReference;
    if (Failed(m_infos.GetCFSOperandsName(m_reference, m_key, context, ofReference)) ||
        Failed(m_infos.GetCFSOperandsName(m_version, m_key, context, ofVersion))) {
      return false;
    }
    difference = {NamesWithout(ofVersion, ofReference), NamesWithout(ofReference, ofVersion)};
    return true;
  }

  const ZORICFSInfos& m_infos;
  int m_version;
  int m_reference;
  const ZORUnicodeString& m_key;
};

// --- What the traces say ---

constexpr const char* FitsHeader =
    "--- Difference between CFS Version ---  Import Without Dressup context  ==>  version to compare : ";
constexpr const char* FitsWithDressupHeader =
    "--- Difference between CFS Version ---  Import With Dressup context  ==>  version to compare : ";
constexpr const char* DiffersHeader =
    "### Incompatible CFS Version ###  Import Without Dressup context  ==>  version to compare : ";
constexpr const char* DiffersWithDressupHeader =
    " ### Incompatible CFS Version ###   Import With Dressup context  ==>  version to compare : ";
constexpr const char* DiffersAnywayHeader = " ### Incompatible CFS Version ###   ==>  version to compare : ";

struct NamedList {
  const char* label;
  const Names& names;
};

void TellDifference(const char* header, const VersionComparison& versions,
                    std::initializer_list<NamedList> lines) {
  ZORTrace(ZORTraceKind::Warning, header + versions.GetText());
  for (const NamedList& line : lines) {
    if (!line.names.Size()) continue;
    ZORUnicodeString text;
    for (const ZORUnicodeString& name : line.names) text = text.IsEmpty() ? name : text + "," + name;
    ZORTrace(ZORTraceKind::Warning, line.label + text);
  }
}

// --- The decisions. `leaf`, `dressup` and `toImport` tell which operands of that kind only one of two
// versions has. Leaf operands take the shapes of specifications, dress-up operands their dress-ups ---

// For an import without dress-ups, versions with the same leaf operands always fit. Otherwise only the
// operands to import count: a newer version may have more of them, never fewer.
bool FitsWithoutDressup(const VersionComparison& versions, const Difference& leaf,
                        const Difference& toImport) {
  if (leaf.IsNone() || toImport.IsNone()) return true;
  if (!toImport.removed.Size() && versions.IsNewer()) {
    TellDifference(FitsHeader, versions, {{" List of Added CFE ToImport      : ", toImport.added}});
    return true;
  }
  TellDifference(DiffersHeader, versions, {{" List of Removed CFE To Import   : ", toImport.removed}});
  return false;
}

// For ZORFMActionContext_ImportAndDressup, a version fits if it has the same leaf and dress-up operands. It
// also fits if it is newer, and lacks none of the operands to import or for dress-ups. E_FAIL: a newer
// version has more operands to import, but lacks some for dress-ups.
HRESULT CheckImportAndDressup(const VersionComparison& versions, const Difference& leaf,
                              const Difference& dressup, const Difference& toImport, ZORBoolean& fits) {
  if (leaf.IsNone() && dressup.IsNone()) {
    fits = TRUE;
  } else if (toImport.IsNone()) {
    fits = !dressup.removed.Size() && versions.IsNewer() ? TRUE : FALSE;
    if (fits) {
      TellDifference(FitsWithDressupHeader, versions, {{" List of Added DressupCFE   : ", dressup.added}});
    } else {
      TellDifference(DiffersWithDressupHeader, versions,
                     {{" List of Added DressupCFE   : ", dressup.added},
                      {" List of Removed DressupCFE : ", dressup.removed}});
    }
  } else if (toImport.removed.Size() || !versions.IsNewer()) {
    TellDifference(DiffersHeader, versions, {{" List of Removed LeafCFE    : ", leaf.removed}});
  } else if (dressup.removed.Size()) {
    TellDifference(DiffersHeader, versions,
                   {{" List of Added CFE To Import   : ", toImport.added},
                    {" List of Removed DressupCFE : ", dressup.removed}});
    return E_FAIL;
  } else {
    fits = TRUE;
    TellDifference(FitsHeader, versions,
                   {{" List of Added CFE To Import   : ", toImport.added},
                    {" List of Added DressupCFE   : ", dressup.added}});
  }
  return S_OK;
}

// For all other contexts, usually ZORFMActionContext_Dressup: a newer version may have more operands, never
// fewer.
bool FitsInOtherContexts(const VersionComparison& versions, const Difference& leaf,
                         const Difference& dressup) {
  if (leaf.IsNone() && dressup.IsNone()) return true;
  if (!leaf.removed.Size() && !dressup.removed.Size() && versions.IsNewer()) {
    TellDifference(
        FitsHeader, versions,
        {{" List of Added LeafCFE      : ", leaf.added}, {" List of Added DressupCFE   : ", dressup.added}});
    return true;
  }
  TellDifference(DiffersAnywayHeader, versions,
                 {{" List of Added LeafCFE      : ", leaf.added},
                  {" List of Removed LeafCFE    : ", leaf.removed},
                  {" List of Added DressupCFE   : ", dressup.added},
                  {" List of Removed DressupCFE : ", dressup.removed}});
  return false;
}

}  // namespace

HRESULT ZORECFSInfosAdpt::GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const {
  catalog = "";
  version = -1;
  return E_NOTIMPL;
}

HRESULT ZORECFSInfosAdpt::GetCFSOperandsName(int version, const ZORUnicodeString&,
                                             FM_CFSOperandsContext context,
                                             ZORListValZORUnicodeString& operands) const {
  return GetCFSOperandsName(version, context, operands);
}

HRESULT ZORECFSInfosAdpt::GetCFSOperandsName(int, FM_CFSOperandsContext,
                                             ZORListValZORUnicodeString& operands) const {
  operands.RemoveAll();
  return E_NOTIMPL;
}

HRESULT ZORECFSInfosAdpt::GetExternalClientId(ZORUnicodeString& clientId) const {
  clientId = "";
  return E_NOTIMPL;
}

HRESULT ZORECFSInfosAdpt::IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                                              const ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                                              ZORBoolean& compatible) const {
  compatible = FALSE;
  if (type1.IsEmpty() || type2.IsEmpty() || catalog1.IsEmpty() != catalog2.IsEmpty()) return E_FAIL;
  compatible = catalog1 == catalog2 && type1 == type2 ? TRUE : FALSE;
  return S_OK;
}

HRESULT ZORECFSInfosAdpt::IsCompatibleCFSVersion(int version, int referenceVersion,
                                                 const ZORUnicodeString& informationKey,
                                                 ZORFMActionContext context, ZORBoolean& compatible) const {
  compatible = FALSE;
  if (version == referenceVersion) {
    compatible = TRUE;
    return S_OK;
  }
  const VersionComparison versions(*this, version, referenceVersion, informationKey);
  Difference leaf, dressup, toImport, source;
  versions.Compare(FM_CFSOperandsContext_Leaf, leaf, FM_CFSOperandsContext_Dressup, dressup);
  if (context != ZORFMActionContext_ImportAndDressup && context != ZORFMActionContext_WithoutDressup) {
    compatible = FitsInOtherContexts(versions, leaf, dressup) ? TRUE : FALSE;
    return S_OK;
  }
  // Nobody reads `source`, but it matters whether the type can tell the operands of import sources: if it
  // can't, Compare leaves `toImport` empty, too.
  versions.Compare(FM_CFSOperandsContext_ToImport, toImport, FM_CFSOperandsContext_ImportSource, source);
  if (context == ZORFMActionContext_ImportAndDressup) {
    return CheckImportAndDressup(versions, leaf, dressup, toImport, compatible);
  }
  compatible = FitsWithoutDressup(versions, leaf, toImport) ? TRUE : FALSE;
  return S_OK;
}

HRESULT ZORECFSInfosAdpt::DesignModeAuthorization(ZORFmDesignMode& mode) const {
  static const bool isForced = ZORGetEnvValue("FM_FORCE_HYBRID_BY_SETTING") == 0;
  mode = isForced ? ZORFmDesignMode_HybridBySetting : ZORFmDesignMode_None;
  TraceDevelopmentSwitch(
      isForced ? "*** FORCE FM_FORCE_HYBRID_BY_SETTING *** on " : "*** Std_Design only possible *** on ",
      GetImpl(), "ZORECFSInfosAdpt::DesignModeAuthorization");
  return isForced ? S_OK : E_NOTIMPL;
}

HRESULT ZORECFSInfosAdpt::BagRepTypeAuthorization(unsigned int& mask) const {
  return DefaultBagRepType(GetImpl(), mask);
}

HRESULT ZORECFSInfosAdpt::GetFuncBodyType(ZORFmFuncBodyType& type) const {
  type = ZORFmFuncBodyType_Default;
  const ZORBaseUnknown* const object = GetImpl();
  return object && DefaultFuncBodyType(object, "_CFSInfos", "GetFuncBodyType", type) == S_OK ? S_OK
                                                                                             : E_NOTIMPL;
}
