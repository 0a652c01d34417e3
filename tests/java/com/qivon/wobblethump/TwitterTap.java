package com.qivon.wobblethump;

final class TwitterTap {
    private TwitterTap() {}

    static void performtweet(int score) {
        World.note("tweet", score);
    }
}
