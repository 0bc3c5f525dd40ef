/*
 * Draws one radio row per account and holds no state: the caller passes the chosen account and
 * gets each tap through `onChoose`. Accounts are compared by `arrivalKey` rather than by object,
 * so the mark survives a reload that brings new objects for the same accounts.
 */
import { Fragment } from "react";
import { StyleSheet, View } from "react-native";
import type { FundChannelAccountVO } from "@/api/trade/redemption";
import { Line } from "@/ui_kit/forms/Line";
import { BankLogo } from "@/ui_kit/pictures/BankLogo";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { OptionRow } from "./OptionRow";
import { arrivalKey } from "./SellPageState";

interface ArrivalCardProps {
  arrivals: FundChannelAccountVO[];
  /**
   * With `undefined`, no row is marked.
   */
  chosen: FundChannelAccountVO | undefined;
  onChoose: (arrival: FundChannelAccountVO) => void;
}

/** Lets the user choose the account that gets the money of a sale. */
export function ArrivalCard({ arrivals, chosen, onChoose }: ArrivalCardProps) {
  // The key serves as React key and for the comparison, so it has to be unique in the list: two
  // accounts with the same key would both appear chosen. Lines are drawn before each row but the
  // first, so three accounts get two lines.
  return (
    <SectionCard title="到账方式" style={styles.card}>
      {arrivals.length === 0 && <Label color={AppColors.textSecondary}>暂无可用的到账方式，请联系客服</Label>}
      <View role="radiogroup">
        {arrivals.map((arrival, index) => (
          <Fragment key={arrivalKey(arrival)}>
            {index > 0 && <Line height={0.5} color={AppColors.divider} />}
            <OptionRow
              logo={<BankLogo address={arrival.logo} />}
              title={arrival.displayName ?? ""}
              note={arrival.paymentDesc ?? ""}
              isChosen={chosen !== undefined && arrivalKey(arrival) === arrivalKey(chosen)}
              onChoose={() => onChoose(arrival)}
              marks={{ chosen: "static/images/ic_channel_check.png" }}
            />
          </Fragment>
        ))}
      </View>
    </SectionCard>
  );
}

const styles = StyleSheet.create({ card: { marginBottom: 0, paddingBottom: 7 } });
