// A small board that tells the player something or asks a question, with one button or two.
#pragma once

#include <string>
#include <vector>

#include "Widgets/ModalPopup.h"
#include "text/BitmapLabel.h"

struct MessageChoice {
    std::string text;
    std::function<void()> chosen = nullptr;  // runs at once, then the board closes
    const char* icon = nullptr;              // after the text: the currency of a price
};

class MessagePopup : public ModalPopup {
public:
    static Ref<MessagePopup> create(ScreenId opener, std::string message,
                                    std::vector<MessageChoice> choices = {{"OK"}}) {
        return makeScreen<MessagePopup>(opener, std::move(message), std::move(choices));
    }
    static Ref<MessagePopup> noInternet(ScreenId opener) { return create(opener, "NO INTERNET CONNECTION!"); }
    MessagePopup(ScreenId opener, std::string message, std::vector<MessageChoice> choices);

    bool init() override;
    void close() override;
    // The player has to choose: a tap outside doesn't close it, and the back key does what is told here.
    void insist(std::function<void()> onBackKey = nullptr);
    void backKeyPressed() override;
    // For whoever adds a picture to it.
    Sprite& board() { return *board_; }
    // After the message, which ends with a price.
    void showCurrency(const char* icon, float scale);

private:
    std::string message_;
    std::vector<MessageChoice> choices_;
    std::function<void()> onBackKey_;
    bool isOverItem_;  // which has dimmed the screen already and has larger boards
    Ref<Sprite> board_;
    Ref<BitmapLabel> text_;
};

// False offline, and the player is told so.
bool isOnlineFor(ScreenId opener);
