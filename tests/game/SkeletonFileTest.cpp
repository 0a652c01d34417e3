// Skeleton files as they are read, kept and dressed in other skins.
#include <gtest/gtest.h>

#include "DesktopFolders.h"
#include "SkeletonAnimation/SkeletonCache.h"
#include "SkeletonAnimation/SkeletonKinds.h"
#include "StoreFolder.h"
#include "scene/Stage.h"

namespace {

class SkeletonFile : public StoreFolder {
protected:
    // Writes the file, has the cache read it and returns what the cache keeps. The result is the
    // cache's own object, so a later change of skin shows in it too.
    Ref<const SkeletonData> load(const std::string& name, const std::string& content) {
        folder_.write(name + ".xml", content);
        cache().cacheSkeleton(name);
        return cache().getCharacterData(name);
    }
    static SkeletonCache& cache() { return SkeletonCache::sharedSkeletonCache(); }

    LogLines log_;
};

// Deliberately uneven input: differing spellings of yes and no, a Picture among the Textures,
// numbers with a unit, not a number or empty, a "tail" that no texture declares, and events on
// frames that don't exist or are written oddly.
constexpr char waver[] = R"(<Skeleton>
<Textures>
  <Texture name="body" path="A_body.png" zIndex="3" head="0" complexshape="yes"/>
  <Picture name="arm" path="A_arm_left.png" weapon="true" hueLocked="1" head="false"/>
  <Texture name="hat" path="hat.png"/>
</Textures>
<Animations>
  <Animation name="wave" frameCount="2">
    <Events>
      <Event><Frame>1</Frame><Type>Say</Type><Info>Hello</Info></Event>
      <Event><Frame>01</Frame><Type>Zero</Type></Event>
      <Event><Frame>2</Frame><Type>Late</Type></Event>
      <Event><Frame>1</Frame><Type>Bow</Type><Info/></Event>
    </Events>
    <Part name="arm">
      <Frame x="100" y="-20px"/>
      <Frame x="nan" y="" rotation="-90" scaleX="2" scaleY=""/>
    </Part>
    <Part name="tail"><Frame/></Part>
  </Animation>
  <Animation name="blink" frameCount="9"><Events>
      <Event><Frame>0</Frame><Type>Blink</Type></Event></Events></Animation>
</Animations></Skeleton>)";

TEST_F(SkeletonFile, TellsPartsFramesAndEvents) {
    auto data = load("Waver", waver);
    ASSERT_EQ(data->parts.size(), 3u);
    const SkeletonSpriteInfo &body = data->parts[0], &arm = data->parts[1];
    EXPECT_EQ(body.zOrder, 3);
    EXPECT_TRUE(body.isComplexShape && !body.isHead && !body.isWeapon);
    EXPECT_TRUE(arm.isWeapon && arm.isHueLocked && !arm.isHead);

    const SkeletonAnimation* wave = data->findAnimation("wave");
    ASSERT_EQ(wave->frameCount, 2);
    // There is one list for each declared part, in the order of the textures. The body has no
    // frames in the file and gets an empty list; the undeclared tail gets none.
    ASSERT_EQ(wave->frames.size(), 3u);
    EXPECT_TRUE(wave->frames[0].empty());
    const auto& frames = wave->frames[1];
    ASSERT_EQ(frames.size(), 2u);
    // Lengths are scaled by 0.425 here: 100 becomes 42.5, and "-20px" is read as -20 and becomes
    // -8.5.
    EXPECT_FLOAT_EQ(frames[0].offset.x, 42.5f);
    EXPECT_FLOAT_EQ(frames[0].offset.y, -8.5f);
    // What can't be read as a number falls back to a neutral value, 0 for an offset and 1 for a
    // scale.
    EXPECT_EQ(frames[1].offset, Point(0, 0));
    EXPECT_EQ(frames[1].rotation, -90);
    EXPECT_EQ(frames[1].scaleX, 2);
    EXPECT_EQ(frames[1].scaleY, 1);

    // Events that could never come are told now.
    ASSERT_EQ(wave->events.size(), 2u);
    EXPECT_EQ(wave->events[0].info, "Hello");
    EXPECT_EQ(wave->events[1].type, "Bow");
    // The length comes from the frames that the parts really have, not from the 9 that the file
    // claims.
    EXPECT_EQ(data->findAnimation("blink")->frameCount, 0);
    EXPECT_EQ(log_.take().size(), 3u);
}

TEST_F(SkeletonFile, LengthsFollowTheNameAndTheWindow) {
    const std::string text =
        R"(<Skeleton><Textures><Texture name="a"/></Textures><Animations><Animation name="n" frameCount="1">
           <Part name="a"><Frame x="100" scaleX="3"/></Part></Animation></Animations></Skeleton>)";
    // The same text under different names shows that the name alone picks the factor: 100 becomes
    // 40 or 34, and Hydra_S gets a scale of 0.8 in place of the file's 3.
    auto frame = [&](const char* name) { return load(name, text)->findAnimation("n")->frames[0][0]; };
    EXPECT_FLOAT_EQ(frame("OrientalFrontFacing_1").offset.x, 40);
    EXPECT_FLOAT_EQ(frame("Hydra_S2").offset.x, 34);
    EXPECT_FLOAT_EQ(frame("Hydra_S").scaleX, 0.8f);
    stage().setWindowSize({960, 640});
    // The smaller window shortens lengths to five sixths: 40 becomes 33.33.
    EXPECT_NEAR(frame("OrientalFrontFacing_2").offset.x, 33.33f, 0.01f);
}

TEST_F(SkeletonFile, SkinsReplaceTheFirstWordOfAPicture) {
    auto data = load("Waver", waver);
    for (std::string skin : {"EuroHyd_", "OrienHyd_"}) {
        cache().cacheSkeleton("Waver", skin);
        EXPECT_EQ(data->parts[0].fileName, skin + "body.png");
        // Only the word after the first underscore is kept, so "A_arm_left.png" loses "_left.png".
        // A name without an underscore, like the hat's, is left as it is. The second skin replaces
        // the first and isn't put in front of it.
        EXPECT_EQ(data->parts[1].fileName, skin + "arm");
        EXPECT_EQ(data->parts[2].fileName, "hat.png");
    }
}

TEST_F(SkeletonFile, DamagedAndMissingFilesGiveAnEmptySkeleton) {
    // The cut comes after the complete list of textures, and still no part may be kept from a file
    // that breaks off.
    EXPECT_TRUE(load("Torn", std::string(waver).substr(0, 600))->parts.empty());
    cache().cacheSkeleton("Nobody");
    // A file that can't be found gives an empty skeleton and not null, so it can be used without a
    // check. Each of the two failures logs one line.
    EXPECT_TRUE(cache().getCharacterData("Nobody")->animations.empty());
    auto lines = log_.take();
    ASSERT_EQ(lines.size(), 2u);
    EXPECT_TRUE(lines[1].starts_with("result null for Nobody.xml desc = ")) << lines[1];
}

TEST_F(SkeletonFile, AllOfTheKitAreSoundAndLeaveInGroups) {
    // value() throws when there is no asset kit, so this test fails rather than passing without
    // having read a file.
    files().setAssetRoots({findAssetKit().value()});
    files().setSearchFolders({"XMLData"});
    for (const SkeletonKind& kind : skeletonKinds()) {
        if (kind.group.empty()) continue;  // no boss of today has them
        cache().cacheSkeleton(std::string(kind.name));
        auto data = cache().getCharacterData(kind.name);
        EXPECT_FALSE(data->parts.empty()) << kind.name;
        EXPECT_TRUE(data->findAnimation("default")) << kind.name;
    }
    // The whole kit must be read without a single complaint in the log.
    EXPECT_EQ(log_.take(), std::vector<std::string>());
    cache().unload("Octo");
    // After its group is unloaded a skeleton is null, unlike one whose file was not found; the
    // other groups stay.
    EXPECT_FALSE(cache().getCharacterData("right_t3Bone"));
    EXPECT_TRUE(cache().getCharacterData("Hydra_S2"));
    EXPECT_TRUE(cache().getCharacterData("EuroSide_1"));
}

}  // namespace
