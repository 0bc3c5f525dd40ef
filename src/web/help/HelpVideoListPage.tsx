import { ScrollView, StyleSheet, View } from "react-native";
import { showToast } from "@/ui_kit/dialog/toast";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { Touchable } from "@/ui_kit/views/Touchable";
import { type HelpVideoVO, loadHelpVideos } from "./HelpVideoVO";

export function HelpVideoListPage() {
  const videos = useLoader({ load: loadHelpVideos, isEmpty: ({ length }) => length === 0 });
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <AppBar title="遇到问题" titleColor={AppColors.textPrimary} backIconColor={AppColors.textPrimary} />
      </View>
      <LoadedContent loader={videos}>{(list) => <Videos list={list} />}</LoadedContent>
    </View>
  );
}

function Videos({ list }: { list: HelpVideoVO[] }) {
  return (
    <ScrollView>
      {list.map((video) => (
        <Touchable key={`${video.title} ${video.url}`} onPress={() => play(video)} style={styles.row}>
          <Label size={16} numberOfLines={1} style={styles.title}>
            {video.title}
          </Label>
          <Picture name="static/images/chevronrightgray.png" size={16} />
        </Touchable>
      ))}
      <ScreenFoot />
    </ScrollView>
  );
}

function play({ url }: HelpVideoVO): void {
  if (url) pushPage("HelpVideoPlayerPage", { url });
  else showToast("获取播放资源异常,请稍后重试！");
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  bar: { zIndex: 1, boxShadow: "0 0.5px 1px rgba(0, 0, 0, 0.1)" },
  row: { height: 45, flexDirection: "row", alignItems: "center", marginVertical: 5, paddingHorizontal: 20, gap: 12 },
  title: { flex: 1 },
});
