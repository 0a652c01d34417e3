package com.qivon.wobblethump;

import java.util.ArrayList;
import java.util.HashMap;
import java.util.List;
import java.util.Map;
import java.util.TreeMap;

/**
 * The outside world of a test: how store, login, videos and friends answer, and what the game has asked of
 * them. The play driver sets it and lets its time pass.
 */
final class World {
    static final float LATE_SECONDS = 3;

    private static final class Answer {
        float seconds = LATE_SECONDS;
        final Runnable give;

        Answer(Runnable give) {
            this.give = give;
        }
    }

    private static final Map<String, String> settings = new HashMap<>();
    private static final List<Answer> late = new ArrayList<>();
    private static final StringBuilder calls = new StringBuilder();
    static final Map<String, String> cloud = new TreeMap<>();

    private World() {}

    /** The game's library is part of the program that started this machine. */
    static void open() {
        System.loadLibrary("bimzo");
    }

    static void reset() {
        settings.clear();
        late.clear();
        calls.setLength(0);
        cloud.clear();
    }

    static void set(String what, String how) {
        settings.put(what, how);
    }

    static void setCloud(String key, String value) {
        cloud.put(key, value);
    }

    static String get(String what) {
        return settings.getOrDefault(what, "");
    }

    static boolean is(String what, String how) {
        return get(what).equals(how);
    }

    static int number(String what) {
        return get(what).isEmpty() ? 0 : Integer.parseInt(get(what));
    }

    static void note(String call, Object... arguments) {
        calls.append(call);
        for (Object argument : arguments) calls.append(' ').append(argument);
        calls.append('\n');
    }

    /** What the game has called since the last time, a line each. */
    static String takeCalls() {
        String taken = calls.toString();
        calls.setLength(0);
        return taken;
    }

    /** Answers within the call that asks for it, or late, from a thread of its own. */
    static void answer(boolean isLate, Runnable give) {
        if (isLate) late.add(new Answer(give));
        else give.run();
    }

    /** The one question that the game answers within the call, asked from here and from another thread. */
    static void askForLevel() {
        note("level", ParseController.fetchUserLevelcpp());
        new Thread(() -> set("level", Integer.toString(ParseController.fetchUserLevelcpp()))).start();
    }

    static void pass(int milliseconds) throws InterruptedException {
        List<Answer> due = new ArrayList<>();
        for (Answer answer : late) {
            answer.seconds -= milliseconds / 1000f;
            if (answer.seconds <= 0) due.add(answer);
        }
        late.removeAll(due);
        for (Answer answer : due) {
            Thread thread = new Thread(answer.give);
            thread.start();
            thread.join();
        }
    }
}
