import { StyleSheet, View } from "react-native";
import type { OrderDetailVO } from "@/api/trade/orders";
import { isNotEmptyString } from "@/core/text";
import { Line } from "@/ui_kit/forms/Line";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { FundLine } from "../common/FundLine";
import { nameAndCode } from "./orderTitles";

/** An order's status, with its fund and amount, or with both funds of a conversion. */
export function OrderHead({ order }: { order: OrderDetailVO }) {
  const { orderTitle, orderSubTitle, orderTitleOrigin, orderTitleTarget, name, amount = "", amountExt = "" } = order;
  const isConversion = isNotEmptyString(orderTitleOrigin) && isNotEmptyString(orderTitleTarget);
  return (
    <SectionCard>
      <Label role="heading" size={24} weight="500" color={AppColors.textTitle}>
        {orderTitle}
      </Label>
      {isNotEmptyString(orderSubTitle) && (
        <View style={styles.hint}>
          <Picture name="static/images/ic_prompt.png" size={10} />
          <Label size={12} color={AppColors.textSecondary}>
            {orderSubTitle}
          </Label>
        </View>
      )}
      {(isConversion || isNotEmptyString(name)) && <Line height={1} color={AppColors.shadow} margin={styles.line} />}
      {isConversion ? (
        <View style={styles.conversion}>
          <ConvertedFund title={orderTitleOrigin} />
          <Picture name="static/images/ic_transfer.png" size={24} />
          <ConvertedFund title={orderTitleTarget} align="right" />
        </View>
      ) : (
        isNotEmptyString(name) && <FundLine name={name} amount={`${amount}${amountExt}`} />
      )}
    </SectionCard>
  );
}

function ConvertedFund({ title, align }: { title: string; align?: "right" }) {
  const [name, code] = nameAndCode(title);
  return (
    <View accessible style={styles.fund}>
      <Label size={15} weight="500" align={align}>
        {name}
      </Label>
      {code !== "" && (
        <Label size={12} font="DIN-Regular" align={align} color={AppColors.textSecondary}>
          {code}
        </Label>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  hint: { flexDirection: "row", alignItems: "center", gap: 6.5, marginTop: 3 },
  line: { marginTop: 15, marginBottom: 13 },
  conversion: { flexDirection: "row", alignItems: "center", gap: 8 },
  fund: { flex: 1, gap: 2 },
});
