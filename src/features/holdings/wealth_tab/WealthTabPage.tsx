import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { TabProps } from "@/ui_kit/navigation/pages";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { WebPart } from "@/web/page/WebPart";
import { tradePages } from "@/web/webPages";
import { WealthTabHeader } from "./WealthTabHeader";

const spareCashPage = `${tradePages}spareCash?fullscreen=true`;
const highEndPage = `${tradePages}PrivatePlacementFundList?fullscreen=true`;

/**
 * Two web pages below one header. 理财 is reloaded each time the user selects it, so that its yields are up to date. 高端理财
 * is loaded when the tab opens, and is then kept.
 */
export function WealthTabPage({ page, isInView }: TabProps) {
  const [selected, setSelected] = useState(0);
  return (
    <View style={styles.tab}>
      <WealthTabHeader selected={selected} onSelect={setSelected} />
      <View style={styles.pages}>
        {selected === 0 && <WebPart url={spareCashPage} page={page} isInView={isInView} />}
        <View style={selected === 0 ? styles.hidden : styles.shown}>
          <WebPart url={highEndPage} page={page} isInView={isInView && selected === 1} />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { flex: 1, backgroundColor: AppColors.pageBackground },
  pages: { flex: 1 },
  shown: { flex: 1 },
  hidden: { display: "none" },
});
