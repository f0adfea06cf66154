// Data of the host's own preparation of a fast run; libraries only pass it on.
#pragma once

struct ZORMbiInitFastRunSpecInputData {};
