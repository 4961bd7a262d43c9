/*
 * Applies a macro to each of its arguments, by a chain of sixteen numbered steps that restarts
 * itself. A macro isn't expanded again inside its own expansion, so each step has its own name and
 * the restart is put off to a later scan.
 */
#pragma once

/// CFG_EACH(Macro, Name, a, b, c) becomes Macro(Name, a) Macro(Name, b) Macro(Name, c), for up to 256 arguments. It
/// goes through them sixteen at a time: what is scanned again and again costs compile time.
#define CFG_EACH(macro, name, ...) __VA_OPT__(CFG_SCAN(CFG_EACH_1(macro, name, __VA_ARGS__)))
// Takes one item off the front; `__VA_OPT__` ends the chain when none is left.
#define CFG_EACH_1(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_2(macro, name, __VA_ARGS__))
#define CFG_EACH_2(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_3(macro, name, __VA_ARGS__))
#define CFG_EACH_3(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_4(macro, name, __VA_ARGS__))
#define CFG_EACH_4(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_5(macro, name, __VA_ARGS__))
#define CFG_EACH_5(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_6(macro, name, __VA_ARGS__))
#define CFG_EACH_6(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_7(macro, name, __VA_ARGS__))
#define CFG_EACH_7(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_8(macro, name, __VA_ARGS__))
#define CFG_EACH_8(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_9(macro, name, __VA_ARGS__))
#define CFG_EACH_9(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_10(macro, name, __VA_ARGS__))
#define CFG_EACH_10(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_11(macro, name, __VA_ARGS__))
#define CFG_EACH_11(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_12(macro, name, __VA_ARGS__))
#define CFG_EACH_12(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_13(macro, name, __VA_ARGS__))
#define CFG_EACH_13(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_14(macro, name, __VA_ARGS__))
#define CFG_EACH_14(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_15(macro, name, __VA_ARGS__))
#define CFG_EACH_15(macro, name, item, ...) macro(name, item) __VA_OPT__(CFG_EACH_16(macro, name, __VA_ARGS__))
// `CFG_PARENS` keeps `CFG_EACH_AGAIN` from being a call in this scan; the next one sees the
// parentheses and starts over. With 20 items, the first round handles 16 and the second the other
// 4.
#define CFG_EACH_16(macro, name, item, ...) \
  macro(name, item) __VA_OPT__(CFG_EACH_AGAIN CFG_PARENS(macro, name, __VA_ARGS__))
#define CFG_EACH_AGAIN() CFG_EACH_1
#define CFG_PARENS ()
// Four times four nested scans give at least sixteen rounds of sixteen items, 256 in all. A higher
// limit needs more nesting here.
#define CFG_SCAN(...) CFG_SCAN_2(CFG_SCAN_2(CFG_SCAN_2(CFG_SCAN_2(__VA_ARGS__))))
#define CFG_SCAN_2(...) CFG_SCAN_1(CFG_SCAN_1(CFG_SCAN_1(CFG_SCAN_1(__VA_ARGS__))))
#define CFG_SCAN_1(...) __VA_ARGS__
