// The library answers interfaces of features through the classes that tests/general/Registry.txt lists.
#include <gtest/gtest.h>

#include <fstream>
#include <sstream>

#include "ZOREnvironment.h"
#include "ZORMetaClass.h"

// Each line of the list holds an interface, the class expected to implement it, and then one or
// more types on which it is looked up.
TEST(Registry, HasAClassForEachInterface) {
  ZORUnicodeString path;
  ASSERT_EQ(ZORGetFilePathFromOfficialVariable("ZORInstallPath", "Registry.txt", path), 0);
  std::ifstream file(path.GetText());
  int count = 0;
  for (std::string line; std::getline(file, line);) {
    if (line.empty() || line[0] == '#') continue;
    ++count;
    std::istringstream words(line);
    std::string interface, implementation, type;
    words >> interface >> implementation;
    while (words >> type) {
      const IID* const iid = ZORFindInterfaceId(interface.c_str());
      const ZORMetaClass::Entry* const entry =
          iid ? fct_FindMetaObject(type.c_str())->FindEntry(*iid) : nullptr;
      // An unknown interface and a type without an entry both read as "nobody", so they show up as
      // a failed comparison.
      EXPECT_STREQ(entry ? entry->implementation->GetClassName() : "nobody", implementation.c_str())
          << interface << " on " << type;
    }
  }
  // Without the count an unreadable or shortened list would pass. It has to change along with the
  // lines of Registry.txt.
  EXPECT_EQ(count, 287);
}
