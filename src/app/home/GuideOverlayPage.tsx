import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useLightStatusBar } from "@/ui_kit/layout/statusBar";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { WrittenPicture } from "@/ui_kit/pictures/WrittenPicture";
import { Touchable } from "@/ui_kit/views/Touchable";

interface GuideOverlayStep {
  image: PictureName;
  /** The text in the image, for screen readers. */
  text: string;
  /** In points. The button's distance from the image's right edge. */
  x: number;
  /** In points. The button's distance from the image's bottom edge. */
  y: number;
}

const steps: GuideOverlayStep[] = [
  {
    image: "static/images/guide_change_hot.png",
    text: "热门基金，换一换。首页会提示大家都在关注的基金，不想看到时，可在设置中关闭。",
    x: 80,
    y: 80,
  },
  {
    image: "static/images/guide_edit_watch_list.png",
    text: "自选基金，随手整理。长按一只自选基金，即可删除、置顶或编辑。",
    x: 40,
    y: 120,
  },
];

/** Explains features of the tabs to a new user, one picture at a time. */
export function GuideOverlayPage({ page }: PageProps<"GuideOverlayPage">) {
  const [current, setCurrent] = useState(0);
  // Makes the texts in the status bar white, because the tab behind this page has a picture there.
  useLightStatusBar(page);
  const step = steps[current];
  if (!step) return null;
  const goOn = () => (current < steps.length - 1 ? setCurrent(current + 1) : page.close());
  return (
    <View style={styles.page}>
      <View>
        <WrittenPicture name={step.image} text={step.text} isLive />
        <Touchable label="我知道了" onPress={goOn} style={[styles.button, { right: step.x, bottom: step.y }]}>
          <Picture name="static/images/btn_got_it.png" />
        </Touchable>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: "center", justifyContent: "center", backgroundColor: "rgba(0, 0, 0, 0.098)" },
  button: { position: "absolute" },
});
