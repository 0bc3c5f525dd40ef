import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { addresses } from "@/core/config/addresses";
import { RemoteImage } from "@/ui_kit/pictures/RemoteImage";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { LoadFailureView } from "@/ui_kit/views/LoadFailureView";

export function QualificationPage() {
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <View style={styles.page}>
      <AppBar title="岚石基金相关资质" />
      <View style={styles.centre}>
        {hasFailed ? (
          <LoadFailureView message="图片加载失败，请稍后重试" onRetry={() => setHasFailed(false)} />
        ) : (
          <RemoteImage
            address={`${addresses.files}/licence.png`}
            fit="contain"
            label="经营证券期货业务许可证"
            style={styles.licence}
            onError={() => setHasFailed(true)}
          />
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppColors.white },
  centre: { flex: 1, alignItems: "center", justifyContent: "center" },
  licence: { width: 301, height: 212 },
});
