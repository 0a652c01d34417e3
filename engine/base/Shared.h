// The one instance of a service, made on first use. All of them can be dropped together, latest
// first, so that a test or the play driver starts the application anew inside one process.
#pragma once

#include <functional>

namespace sharedInstances {
void onReset(std::function<void()> destroy);
void reset();
}  // namespace sharedInstances

template <class T>
struct SharedSlot {
    static inline T* instance = nullptr;
};

template <class T>
bool sharedExists() {
    return SharedSlot<T>::instance != nullptr;
}

// A class with a private constructor befriends SharedMaker.
struct SharedMaker {
    template <class T>
    static void make() {
        SharedSlot<T>::instance = new T();
    }
    template <class T>
    static void destroy() {
        delete SharedSlot<T>::instance;
        SharedSlot<T>::instance = nullptr;
    }
};

template <class T>
T& shared() {
    if (!SharedSlot<T>::instance) {
        SharedMaker::make<T>();
        sharedInstances::onReset([] { SharedMaker::destroy<T>(); });
    }
    return *SharedSlot<T>::instance;
}
