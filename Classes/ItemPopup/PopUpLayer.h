// The item popup's frame, over which everything is looked at, bought, upgraded, repaired and put on: the
// currency bar, a board when there is something to look at, and small boards over it that ask and tell.
// What stands on the board is the matter of the classes derived from it; ItemPopups.h chooses one.
#pragma once

#include "App/UICommon.h"
#include "Economy/Deal.h"
#include "ItemPopup/Board.h"
#include "Store/FilmRewards.h"
#include "Widgets/MessagePopup.h"

class PopUpLayer : public ModalPopup {
public:
    explicit PopUpLayer(ScreenId opener) : ModalPopup(PopupKind::Item, opener) {}

    bool init() override;
    void close() override;
    void popupClosed(PopupKind kind) override;

protected:
    // With a board: what stands on it, as things are now, and what its buttons do.
    void showItemBoard(bool canClose = true);
    void rebuild();
    Board& board() { return *board_; }
    virtual void build(Board& /*empty*/) {}
    virtual void pressed(Spot /*button*/) {}
    void showTip(const char* text);

    // Only one small board shows at a time: a choice acts when it has gone.
    Ref<MessagePopup> ask(std::string message, std::vector<MessageChoice> choices = {{"OK"}});
    // Nothing lies over the popup any more, and nothing follows.
    virtual void askedEnough();

    // Tells what a purchase lacks. For currency, the bank's offer leads to a purchase and back here.
    void tellWhatIsMissing(const Deal& deal, std::function<void()> comeBack = nullptr);
    void announceMissions(const std::vector<int>& missions);
    enum class Afterwards { Close, GoOn };
    void celebrateSuccess(const char* text, Afterwards afterwards);

    // Once the film has earned its reward the first action follows; when the player gave it up, the second.
    void watchVideo(const FilmReward& reward, std::function<void()> watched, std::function<void()> givenUp);

    // Something opens in this popup's place.
    void closeFor(std::function<void()> next);
    void handBack() override;

private:
    void resizeBoard(float scale);

    Ref<Sprite> background_;
    std::optional<Board> board_;
    Ref<BitmapLabel> tip_;
    std::function<void()> afterQuestion_;
    std::function<void()> afterClosing_;
};
