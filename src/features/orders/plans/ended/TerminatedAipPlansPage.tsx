import { StyleSheet, View } from "react-native";
import type { AipPlanVO } from "@/api/trade/plans";
import { TradeApi } from "@/api/trade/TradeApi";
import { showFailure } from "@/ui_kit/dialog/alerts";
import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { useLoader } from "@/ui_kit/state/useLoader";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { AppBar } from "@/ui_kit/views/AppBar";
import { PlanList } from "../list/PlanList";

export function TerminatedAipPlansPage({ args }: PageProps<"TerminatedAipPlansPage">) {
  const load = () => TradeApi.getAipList(args?.code ?? "", { ended: true });
  const loader = useLoader({ load, onFailed: showFailure });
  return (
    <View style={styles.page}>
      <AppBar title="已终止的定投" />
      <PlanList plans={loader} onReload={() => loader.load()} onOpen={openPlan} />
    </View>
  );
}

function openPlan({ code = "", protocolNo = "", tradeType = 0, matched }: AipPlanVO): void {
  pushPage("TerminatedAipPlanDetailPage", { code, protocolNo, tradeType, matched });
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppColors.pageBackground } });
