// What the leak check needs to know of the graphics driver. It leaks a little at its end, and can be
// named here only while it stays loaded: so in the tests nothing is ever unloaded.
#include "JavaSide.h"

extern "C" {

int dlclose(void* /*library*/) { return 0; }

const char* __lsan_default_suppressions() {
    return "leak:libEGL\n"
           "leak:_dri.so\n"
           "leak:libgallium\n"
           "leak:libLLVM\n"
           "leak:libSDL2\n"
           "leak:libdbus\n"
           "leak:libpulse\n";
}

// The check can't find its way through a running Java machine, which never ends.
int __lsan_is_turned_off() { return javaSide::wasStarted(); }
}
