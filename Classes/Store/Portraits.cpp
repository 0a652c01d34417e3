/*
 * Turns a player's id into a picture request and puts the picture on the screen. An id that fails
 * the check, or a missing setting, ends fetchPortrait without a request and without an answer.
 */
#include "Store/Portraits.h"

#include <algorithm>
#include <cctype>

#include "App/WebPages.h"
#include "Store/FaceBookController.h"
#include "Store/PictureDownload.h"
#include "Widgets/Makers.h"

bool isPlayerId(std::string_view id) {
    constexpr size_t longestId = 64;
    // The character is unsigned because isalnum mustn't get a negative number, and the limit of
    // 128 keeps out letters that a locale might add.
    const auto isPlain = [](unsigned char c) { return c < 128 && (std::isalnum(c) || c == '_' || c == '-'); };
    return !id.empty() && id.size() <= longestId && std::ranges::all_of(id, isPlain);
}

// The player's own picture is found by a name that doesn't depend on who he is.
static std::string fileOf(const std::string& playerId) {
    const bool isOwn = playerId == FaceBookController::sharedFaceBookController().getUserFbId();
    return (isOwn ? "userprofilepic" : playerId) + ".jpg";
}

void fetchPortrait(const std::string& playerId, const Ref<Object>& requester,
                   std::function<void(const Ref<Texture>&)> arrived) {
    const std::string network = settingOf("BIMZO_PORTRAIT_ADDRESS");
    if (network.empty() || !isPlayerId(playerId)) return;
    fetchPicture(network + "/" + playerId + "/picture", fileOf(playerId), requester, std::move(arrived));
}

Ref<Sprite> putPortrait(Node& parent, const Ref<Texture>& portrait, Point place, float side, int z) {
    const Size size = portrait->size();
    // The longer side decides: a picture of 200 by 100 in a square of 50 gets the scale 0.25 and
    // becomes 50 by 25.
    return put(parent, Sprite::fromTexture(portrait, {0, 0, size.width, size.height}), place,
               side / std::max(size.width, size.height), z);
}
