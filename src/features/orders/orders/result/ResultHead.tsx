import { StyleSheet, View } from "react-native";
import type { TradeResultVO } from "@/api/trade/orders";
import { isNotEmptyString } from "@/core/text";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { FundLine } from "../common/FundLine";

/** The heading of a trade's result, with the trade's funds and amount. */
export function ResultHead({ result }: { result: TradeResultVO }) {
  const { orderTitle, orderTitleOrigin, orderTitleTarget, orderInformation } = result;
  return (
    <SectionCard>
      <Label role="heading" size={24} weight="500" color={AppColors.textTitle}>
        {orderTitle || "交易已提交"}
      </Label>
      {isNotEmptyString(orderTitleOrigin) && (
        <>
          <Line height={1} color={AppColors.shadow} margin={styles.line} />
          {isNotEmptyString(orderTitleTarget) ? (
            <Conversion origin={orderTitleOrigin} target={orderTitleTarget} information={orderInformation} />
          ) : (
            <FundLine name={orderTitleOrigin} amount={orderInformation} />
          )}
        </>
      )}
    </SectionCard>
  );
}

function Conversion({ origin, target, information = "--" }: { origin: string; target: string; information?: string }) {
  return (
    <>
      <Label size={15} weight="500">
        {origin}
      </Label>
      <View style={styles.into}>
        <Picture name="static/images/ic_trade_result_trans.png" size={11} />
        <Label size={12} color={AppColors.textSecondary}>
          转换为
        </Label>
      </View>
      <Label size={15} weight="500">
        {target}
      </Label>
      <Label font="DIN-Regular" style={styles.information}>
        {information}
      </Label>
    </>
  );
}

const styles = StyleSheet.create({
  line: { marginTop: 15, marginBottom: 13 },
  into: { flexDirection: "row", alignItems: "center", gap: 5, marginTop: 14, marginBottom: 12 },
  information: { marginTop: 4 },
});
