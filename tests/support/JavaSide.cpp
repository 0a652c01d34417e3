/*
 * Starts a Java machine when it is first needed and hands the tests' wishes to its World class.
 * set() and setCloud() go through connect(), which starts the machine or hooks up the one that
 * already runs. leave() only unhooks it, so the next connect() goes on with the same machine.
 */
#include "JavaSide.h"

#include <dlfcn.h>

#include <cmath>
#include <csignal>
#include <stdexcept>

#include "Java.h"

namespace javaSide {

static constexpr JavaClass world{"com/qivon/wobblethump/World"};

// Kept after leave(), because JNI doesn't support creating another machine in the same process.
static JavaVM* machine = nullptr;

static JavaVM* startMachine() {
    // Java lives on these, and leaves them to whoever had them first.
    for (int fault : {SIGSEGV, SIGBUS, SIGFPE, SIGILL}) std::signal(fault, SIG_DFL);
    void* library = dlopen(JAVA_MACHINE, RTLD_NOW | RTLD_GLOBAL);
    auto create =
        reinterpret_cast<decltype(&JNI_CreateJavaVM)>(library ? dlsym(library, "JNI_CreateJavaVM") : nullptr);
    JavaVMOption options[] = {{"-Djava.class.path=" JAVA_SIDE, nullptr},
                              {"-Xcheck:jni", nullptr},
                              {"-Xrs", nullptr},  // signals are the program's own
                              {"-XX:+AllowUserSignalHandlers", nullptr},
                              {"-XX:+UseSerialGC", nullptr},
                              {"-XX:TieredStopAtLevel=1", nullptr}};
    // The last value lets the machine ignore -X options it doesn't recognize instead of refusing
    // to start.
    JavaVMInitArgs arguments{JNI_VERSION_1_6, std::size(options), options, JNI_TRUE};
    JavaVM* started = nullptr;
    JNIEnv* java = nullptr;
    if (!create || create(&started, &java, &arguments) != JNI_OK)
        throw std::runtime_error("Java can't be started");
    return started;
}

static void connect() {
    if (isJavaRunning()) return;
    const bool isFirst = !machine;
    if (isFirst) machine = startMachine();
    setJavaMachine(machine);
    // Sent once in the machine's life; later connections find the world open.
    if (isFirst) world.tell("open");
}

bool wasStarted() { return machine != nullptr; }

void set(const std::string& what, const std::string& how) {
    connect();
    world.tell("set", {what.c_str(), how.c_str()});
}

void setOnline(bool online) {
    // Going offline is no reason to start Java, so without a running machine it does nothing.
    if (online || isJavaRunning()) set("online", online ? "yes" : "no");
}

void setCloud(const std::string& key, const std::string& value) {
    connect();
    world.tell("setCloud", {key.c_str(), value.c_str()});
}

void pass(double seconds) {
    // Java gets whole milliseconds: a frame of 1/60 s passes as 17.
    if (isJavaRunning()) world.tell("pass", {static_cast<int>(std::lround(seconds * 1000))});
}

std::string takeCalls() { return world.text("takeCalls").value_or(""); }

void leave() {
    // Comes before the machine is taken away, as the call needs it.
    world.tell("reset");
    setJavaMachine(nullptr);
}

}  // namespace javaSide
