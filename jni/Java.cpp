/*
 * Turns a class path, a method name and a list of arguments into a static JNI call, and carries
 * texts between UTF-8 and Java's UTF-16. The four calls of JavaClass share one path: it finds this
 * thread's environment, the class and the method, then hands them to a lambda that picks the JNI
 * function for the kind of answer. A failure on that path clears the exception, is logged once and
 * ends as no answer. The machine pointer must be set first; until then calls quietly do nothing.
 */
#include "Java.h"

#include <atomic>
#include <functional>
#include <mutex>
#include <set>
#include <vector>

#include "base/Log.h"
#include "text/Utf8.h"

static std::atomic<JavaVM*> machine;

void setJavaMachine(JavaVM* loader) { machine = loader; }

// GetEnv succeeds only on a thread that is attached to the Java machine. Nothing here attaches
// one, so on a plain native thread this is null and calls are skipped without a log line.
static JNIEnv* environment() {
    JavaVM* vm = machine;
    void* found = nullptr;
    return vm && vm->GetEnv(&found, JNI_VERSION_1_4) == JNI_OK ? static_cast<JNIEnv*>(found) : nullptr;
}

bool isJavaRunning() { return environment() != nullptr; }

namespace {

// Frees all references that a call makes.
class LocalFrame {
public:
    explicit LocalFrame(JNIEnv* java) : java_(java) { java_->PushLocalFrame(16); }
    // Null carries no reference over to the outer frame, so whatever Java answered must be copied
    // into C++ values before this runs.
    ~LocalFrame() { java_->PopLocalFrame(nullptr); }
    LocalFrame(const LocalFrame&) = delete;

private:
    JNIEnv* java_;
};

// Java may not be called again before its exception is dealt with.
bool hasThrown(JNIEnv* java) {
    // ExceptionCheck is among the few JNI functions allowed while an exception is pending, and it
    // makes no local reference.
    const bool thrown = java->ExceptionCheck();
    if (thrown) java->ExceptionClear();
    return thrown;
}

// Some calls come every tick, so each failure is told once.
void tellOnce(const char* what, const std::string& name) {
    static std::mutex lock;
    static std::set<std::string> told;
    std::lock_guard guard(lock);
    if (told.insert(what + name).second) logWarning("jnicall: %s %s", what, name.c_str());
}

// Java's own UTF-8 has another form for what lies beyond 16 bits, so texts travel as UTF-16.
jstring makeString(JNIEnv* java, const char* text) {
    // A null text reaches Java as null, not as an empty String.
    if (!text) return nullptr;
    std::vector<jchar> units;
    for (char32_t c : decodeUtf8(text)) {
        // 0xD7C0 is 0xD800 less 0x10000 >> 10, which takes the offset off in one step. U+1F600
        // gives 0xD7C0 + 0x7D = 0xD83D here and 0xDC00 | 0x200 = 0xDE00 below.
        if (c >= 0x10000) units.push_back(static_cast<jchar>(0xD7C0 + (c >> 10)));
        units.push_back(static_cast<jchar>(c < 0x10000 ? c : 0xDC00 | (c & 0x3FF)));
    }
    return java->NewString(units.data(), static_cast<jsize>(units.size()));
}

const char* signatureOf(const JavaArgument& argument) {
    // In the order of the alternatives of JavaArgument, as index() picks the entry. A new
    // alternative needs an entry here and a line in valueOf.
    constexpr const char* signatures[] = {"I", "J", "Ljava/lang/String;"};
    return signatures[argument.index()];
}

jvalue valueOf(JNIEnv* java, const JavaArgument& argument) {
    jvalue value{};
    if (const int* number = std::get_if<int>(&argument)) value.i = *number;
    if (const int64_t* number = std::get_if<int64_t>(&argument)) value.j = *number;
    if (auto text = std::get_if<const char*>(&argument)) value.l = makeString(java, *text);
    return value;
}

// Runs `work` with what one of Java's call functions takes. False when there was nothing to call or the
// method has thrown.
using Work = std::function<void(JNIEnv*, jclass, jmethodID, const jvalue*)>;

// `result` must fit the JNI function that `work` calls, such as "I" with CallStaticIntMethodA;
// nothing checks that the two agree.
bool call(const JavaClass& owner, const char* name, JavaClass::Arguments arguments, const char* result,
          const Work& work) {
    JNIEnv* java = environment();
    if (!java) return false;
    // Opened before the first reference is made, so each return below frees the class and the
    // argument strings.
    LocalFrame frame(java);
    const jclass type = java->FindClass(owner.path);
    // hasThrown stands first because it also clears: asked second, it would be skipped for a null
    // class and leave the exception pending.
    if (hasThrown(java) || !type) {
        tellOnce("Failed to find class of", owner.path);
        return false;
    }
    std::string signature = "(";
    std::vector<jvalue> values;
    for (const JavaArgument& argument : arguments) {
        signature += signatureOf(argument);
        values.push_back(valueOf(java, argument));
    }
    // A text and an int64_t with the result "V" make "(Ljava/lang/String;J)V". Java must declare
    // exactly these types, or the method isn't found.
    signature.append(")").append(result);
    const jmethodID method = java->GetStaticMethodID(type, name, signature.c_str());
    if (hasThrown(java) || !method) {
        tellOnce("Failed to find static method id of", name + signature);
        return false;
    }
    work(java, type, method, values.data());
    if (!hasThrown(java)) return true;
    tellOnce("An exception came from", name);
    return false;
}

}  // namespace

bool JavaClass::exists() const {
    JNIEnv* java = environment();
    if (!java) return false;
    LocalFrame frame(java);
    // The result is kept before hasThrown clears the exception that a missing class raises.
    // Nothing is logged, as absence is a fair answer here.
    const bool isFound = java->FindClass(path) != nullptr;
    return !hasThrown(java) && isFound;
}

void JavaClass::tell(const char* method, Arguments arguments) const {
    call(*this, method, arguments, "V", [](JNIEnv* java, jclass type, jmethodID id, const jvalue* values) {
        java->CallStaticVoidMethodA(type, id, values);
    });
}

std::optional<int> JavaClass::ask(const char* method, Arguments arguments) const {
    int answer = 0;
    const bool isAnswered = call(*this, method, arguments, "I",
                                 [&](JNIEnv* java, jclass type, jmethodID id, const jvalue* values) {
                                     answer = java->CallStaticIntMethodA(type, id, values);
                                 });
    // After an exception the number that came back means nothing, so it counts only when call()
    // succeeded.
    return isAnswered ? std::optional(answer) : std::nullopt;
}

bool JavaClass::isTrue(const char* method, Arguments arguments) const {
    bool answer = false;
    // call() has to stand left of &&, since it fills in `answer`. A failure and a plain no both
    // end as false.
    return call(*this, method, arguments, "Z",
                [&](JNIEnv* java, jclass type, jmethodID id, const jvalue* values) {
                    answer = java->CallStaticBooleanMethodA(type, id, values) == JNI_TRUE;
                }) &&
           answer;
}

std::optional<std::string> JavaClass::text(const char* method, Arguments arguments) const {
    std::optional<std::string> answer;
    call(*this, method, arguments, "Ljava/lang/String;",
         [&](JNIEnv* java, jclass type, jmethodID id, const jvalue* values) {
             auto string = static_cast<jstring>(java->CallStaticObjectMethodA(type, id, values));
             // Only looks at the exception and leaves it for call() to clear and log. The text is
             // copied here while the frame still holds the string; a null String leaves no answer.
             if (!java->ExceptionCheck() && string) answer = textOf(java, string);
         });
    return answer;
}

std::string textOf(JNIEnv* java, jstring string) {
    if (!string) return {};
    std::vector<jchar> units(static_cast<size_t>(java->GetStringLength(string)));
    java->GetStringRegion(string, 0, static_cast<jsize>(units.size()), units.data());
    std::u32string characters;
    for (size_t i = 0; i < units.size(); ++i) {
        const auto isIn = [&](size_t at, int first) {
            // The mask keeps the top six bits, which tell high halves (0xD800) from low ones
            // (0xDC00). The bound lets the caller ask for i + 1 at the last unit.
            return at < units.size() && (units[at] & 0xFC00) == first;
        };
        if (isIn(i, 0xD800) && isIn(i + 1, 0xDC00)) {
            // The way back: 0xD83D and 0xDE00 give 0x10000 + 0xF400 + 0x200 = 0x1F600.
            characters +=
                static_cast<char32_t>(0x10000 + ((units[i] & 0x3FF) << 10) + (units[i + 1] & 0x3FF));
            ++i;
        } else {
            // 0xF800 matches both kinds of half, so one without its partner becomes the
            // replacement character.
            characters += (units[i] & 0xF800) == 0xD800 ? replacementCharacter : units[i];
        }
    }
    return encodeUtf8(characters);
}
