// Calls into the app's Java side over the Java Native Interface:
//     constexpr JavaClass store{"com/qivon/wobblethump/IapHelper"};
//     int ready = store.ask("isPriceSet").value_or(0);
// A method is found by its name and by the signature that the arguments and the kind of answer make. Where no
// Java runs, and for a class or method that isn't there, a call does nothing and has no answer.
#pragma once

#include <jni.h>

#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <variant>

using JavaArgument = std::variant<int, int64_t, const char*>;  // texts are UTF-8

struct JavaClass {
    using Arguments = std::initializer_list<JavaArgument>;

    const char* path;

    bool exists() const;
    // All methods are static; each of these calls one that returns nothing, an int, a boolean or a String.
    void tell(const char* method, Arguments arguments = {}) const;
    std::optional<int> ask(const char* method, Arguments arguments = {}) const;
    bool isTrue(const char* method, Arguments arguments = {}) const;
    std::optional<std::string> text(const char* method, Arguments arguments = {}) const;
};

// Told by Java itself when it loads the game.
void setJavaMachine(JavaVM* machine);
// Whether there is a Java side, and this thread may call it.
bool isJavaRunning();

// A null String is an empty text.
std::string textOf(JNIEnv* java, jstring string);
