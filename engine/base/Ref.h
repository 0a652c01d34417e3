// What is owned together: whoever holds a Ref keeps the object alive, whoever only looks has a WeakRef.
#pragma once

#include <memory>

template <class T>
using Ref = std::shared_ptr<T>;
template <class T>
using WeakRef = std::weak_ptr<T>;
