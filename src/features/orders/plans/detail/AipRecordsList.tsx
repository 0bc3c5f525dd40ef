import { observer } from "mobx-react-lite";
import { StyleSheet, View } from "react-native";
import type { AipDetailRecordVO } from "@/api/trade/plans";
import { doubleText } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { EmptyText } from "@/ui_kit/views/EmptyViews";
import { Label } from "@/ui_kit/views/Label";

/** The heading above a plan's debits. Together with the rows below, it looks like one card. */
export function AipRecordsHead() {
  return (
    <View style={[styles.part, styles.head]}>
      <Label role="heading" aria-level={2} weight="500" color={AppColors.textTitle}>
        定投记录
      </Label>
    </View>
  );
}

export function NoRecords() {
  return (
    <View style={[styles.part, styles.last, styles.none]}>
      <EmptyText text="暂无定投记录" />
    </View>
  );
}

export const RECORD_HEIGHT = 37;

interface AipRecordRowProps {
  record: AipDetailRecordVO;
  /** The list that contains the record. Its last row has round corners. */
  among: { rows: AipDetailRecordVO[] };
}

export const AipRecordRow = observer(function AipRecordRow({ record, among }: AipRecordRowProps) {
  const { tradeDate, applyMoney, aipResult } = record;
  const isLast = among.rows.at(-1) === record;
  return (
    <View accessible style={[styles.part, styles.record, isLast && styles.last]}>
      <Label lineHeight={1.5} color={AppColors.textBody} style={styles.date}>
        {tradeDate || "--"}
      </Label>
      <Label lineHeight={1.5}>
        {applyMoney === undefined ? "0.00" : doubleText(applyMoney)}
        <Label weight="500">元</Label>
      </Label>
      <Label lineHeight={1.5} align="right" style={styles.result}>
        {aipResult}
      </Label>
    </View>
  );
});

const styles = StyleSheet.create({
  part: { marginHorizontal: 15, paddingHorizontal: 15, backgroundColor: AppColors.white },
  head: {
    height: 46,
    marginTop: 10,
    justifyContent: "center",
    borderTopLeftRadius: 4,
    borderTopRightRadius: 4,
  },
  none: { height: 150, paddingBottom: 10 },
  last: { borderBottomLeftRadius: 4, borderBottomRightRadius: 4 },
  record: { minHeight: RECORD_HEIGHT, paddingVertical: 8, flexDirection: "row" },
  date: { width: 98 },
  result: { flex: 1, marginLeft: 10 },
});
