import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { NewDevelopFundVO } from "@/api/market/newFunds";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { BoxedText } from "@/ui_kit/views/BoxedText";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { FundLabels } from "../FundLabels";
import type { Reminders } from "../reminders";
import { fundActionOf } from "../subscription";

const kinds = {
  onSale: {
    title: "正在热销",
    icon: "static/images/ic_hot_red.png",
    color: AppColors.brandRed,
    day: ({ deadline = "--" }: NewDevelopFundVO) => `${deadline}截止募集`,
  },
  upcoming: {
    title: "新发预告",
    icon: "static/images/ic_clock_blue.png",
    color: "#3E5CD7",
    day: ({ startSubscribeDate = "--" }: NewDevelopFundVO) => `${startSubscribeDate}开始募集`,
  },
} as const;

interface SubscriptionSectionProps {
  kind: keyof typeof kinds;
  funds: NewDevelopFundVO[];
  reminders: Reminders;
}

/** Lists the new funds that are on sale now, or those that will be soon. Shows nothing if there are none. */
export function SubscriptionSection({ kind, funds, reminders }: SubscriptionSectionProps) {
  if (funds.length === 0) return null;
  return (
    <>
      <BoxedText role="heading" size={16} weight="500" color={AppColors.textTitle} box={styles.title}>
        {kinds[kind].title}
      </BoxedText>
      {funds.map((fund) => (
        <FundCard key={fund.code} kind={kind} fund={fund} reminders={reminders} />
      ))}
    </>
  );
}

interface FundCardProps {
  kind: keyof typeof kinds;
  fund: NewDevelopFundVO;
  reminders: Reminders;
}

const FundCard = observer(function FundCard({ kind, fund, reminders }: FundCardProps) {
  const { icon, color, day } = kinds[kind];
  const { text, isDone, run } = fundActionOf(fund, reminders);
  const fading = isDone && styles.done;
  return (
    <View style={styles.card}>
      <View style={[styles.day, fading]}>
        <Picture name={icon} size={16} />
        <Label lineHeight={1.5} color={color}>
          {day(fund)}
        </Label>
      </View>
      <View style={styles.divider} />
      <Label size={16} weight="500" lineHeight={1.4} color={AppColors.textTitle}>
        {fund.name}
      </Label>
      <View style={styles.last}>
        <FundLabels labels={(fund.labels ?? []).slice(0, 3)} size={10} style={styles.labels} />
        <Touchable
          disabled={isDone}
          onPress={run}
          hitSlop={11}
          style={[styles.button, { backgroundColor: color }, fading]}
        >
          <Label size={12} weight="500" color={AppColors.white}>
            {text}
          </Label>
        </Touchable>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  title: { marginTop: 20, marginLeft: 20, marginBottom: 8 },
  card: { marginHorizontal: 20, marginBottom: 10, padding: 15, borderRadius: 8, backgroundColor: AppColors.white },
  day: { flexDirection: "row", alignItems: "center", gap: 5 },
  divider: { height: 0.5, marginVertical: 14.75, backgroundColor: AppColors.shadow },
  last: { flexDirection: "row", alignItems: "center", gap: 10, marginTop: 10 },
  labels: { flex: 1 },
  button: { width: 78, height: 22, borderRadius: 11, alignItems: "center", justifyContent: "center" },
  done: { opacity: 0.3 },
});
