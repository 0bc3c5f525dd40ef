/*
 * Stacks the purchase fee above the trade buttons at the bottom of a fund's page. Before the
 * record has loaded there is no fee line, and the bar below it handles the missing record itself.
 * Being memoised, the footer skips a render of its parent as long as it gets the same fund and
 * record objects.
 */
import { memo } from "react";
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { FundDetailVO } from "@/api/market/fundDetail";
import { isNotEmptyString } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";
import type { FundShown } from "../FundShown";
import { DetailBottomBar } from "./DetailBottomBar";
import { FeeStatusLine } from "./FeeStatusLine";

interface DetailFooterProps {
  fund: FundShown;
  detail: FundDetailVO | undefined;
}

/** The footer of a fund's page, with the purchase fee and the buttons to trade. */
export const DetailFooter = memo(function DetailFooter({ fund, detail }: DetailFooterProps) {
  // The inset becomes padding of the outer view, so the white background reaches the screen's edge
  // while the buttons stay above the system's area.
  const { bottom } = useSafeAreaInsets();
  // The empty object lets the fields be read before the record is there; they are then undefined.
  const { originTradeRate, currentTradeRate, lockupDesc, quotationData } = detail ?? {};
  return (
    <View style={[styles.footer, { paddingBottom: bottom }]}>
      {isNotEmptyString(currentTradeRate) && (
        <FeeStatusLine
          originTradeRate={originTradeRate}
          currentTradeRate={currentTradeRate}
          lockupDesc={lockupDesc}
          fundStatus={quotationData?.fundNavWithTrade?.fundStatus}
        />
      )}
      <DetailBottomBar fund={fund} detail={detail} />
    </View>
  );
});

const styles = StyleSheet.create({ footer: { backgroundColor: AppColors.white } });
