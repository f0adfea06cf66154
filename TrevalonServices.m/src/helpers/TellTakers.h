// A specification doesn't depend on its elementary ones, which may work on its shape. But who takes it as a whole - the set
// that holds it, and imports - takes their shapes along, and hears here that one of them has changed or gone.
#pragma once

class ZORBaseUnknown;

void TellTakers(ZORBaseUnknown* specification);
