#pragma once
#include <functional>

namespace App::Runtime {

/// Takes the arguments of a function one by one: `Curry(add)(1)(2)`. Nothing runs before the last one.
struct CurryExtensions {
  template <class Result, class A, class B>
  static auto Curry(std::function<Result(A, B)> function) {
    return [function](A a) { return [function, a](B b) { return function(a, b); }; };
  }
  template <class Result, class A, class B, class C>
  static auto Curry(std::function<Result(A, B, C)> function) {
    return
        [function](A a) { return [function, a](B b) { return [function, a, b](C c) { return function(a, b, c); }; }; };
  }
};

}  // namespace App::Runtime
