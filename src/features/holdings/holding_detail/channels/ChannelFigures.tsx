/*
 * Lays out the holding in a channel: caption, amount, bubble, three profits and a part that folds
 * out. The texts come ready from the channel or from the functions in `channelTexts`, so nothing
 * is calculated here. The only state is whether the details are unfolded.
 */
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import type { ChannelFundDetailVO } from "@/api/trade/holdings";
import { isNotEmptyString } from "@/core/text";
import { Picture } from "@/ui_kit/pictures/Picture";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { AmountBubble } from "./AmountBubble";
import { amountTitle, channelDetails, isAgency } from "./channelTexts";
import { HoldingFigureCell } from "./HoldingFigureCell";

interface ChannelFiguresProps {
  code: string;
  channel: ChannelFundDetailVO;
  /** Whether the fund is held in no other channel. */
  isOnlyOne: boolean;
}

/** The amount and the profits of the holding in one sales channel. */
export function ChannelFigures({ code, channel, isOnlyOne }: ChannelFiguresProps) {
  // React keeps this state when another channel is chosen, because `ChannelCard` renders this
  // component at the same place without a key. Unfolded details therefore stay open across the
  // tabs, which makes channels easy to compare.
  const [isExpanded, setIsExpanded] = useState(false);
  const { salerName, holdingAmount, latestProfit, latestProfitRate, holdingProfit, holdingProfitRate } = channel;
  // The tag that sends the user to the seller needs a seller's name as well as an agency. The
  // details can use their labels as keys, since these are the property names of one object and so
  // can't occur twice.
  return (
    <>
      <View style={styles.caption}>
        <Label size={12} color={AppColors.textSecondary} numberOfLines={1} style={styles.title}>
          {amountTitle(channel, isOnlyOne)}
        </Label>
        {isAgency(channel) && isNotEmptyString(salerName) && (
          <View style={styles.tag}>
            <Label size={11} color={AppColors.orange}>
              请到第三方销售机构处赎回
            </Label>
          </View>
        )}
      </View>
      <Label size={32} font="DIN-Bold" color={AppColors.textTitle} numberOfLines={1} style={styles.amount}>
        {holdingAmount}
      </Label>
      <AmountBubble code={code} channel={channel} />
      <View style={styles.figures}>
        <HoldingFigureCell label="最新收益/率" value={latestProfit} rate={latestProfitRate} />
        <HoldingFigureCell label="持仓收益/率" value={holdingProfit} rate={holdingProfitRate} />
        <HoldingFigureCell label="累计收益" value={channel.totalProfit} />
      </View>
      {isExpanded && (
        <View style={styles.details}>
          {channelDetails(channel).map(({ label, value }) => (
            <Detail key={label} label={label} value={value} />
          ))}
        </View>
      )}
      <Touchable
        label={isExpanded ? "收起持仓详情" : "展开持仓详情"}
        aria-expanded={isExpanded}
        onPress={() => setIsExpanded(!isExpanded)}
        style={styles.toggle}
      >
        <Picture
          name={isExpanded ? "static/images/ic_holding_details_down.png" : "static/images/ic_holding_details_up.png"}
          size={16}
        />
      </Touchable>
    </>
  );
}

function Detail({ label, value }: { label: string; value: string }) {
  return (
    <View accessible style={styles.detail}>
      <Label size={12} color={AppColors.textSecondary} numberOfLines={1}>
        {label}
      </Label>
      <Label size={12} font="DIN-Regular" color={AppColors.textTitle} numberOfLines={1}>
        {value}
      </Label>
    </View>
  );
}

/**
 * The caption is as high as the tag, so the amount below doesn't move when a channel without the
 * tag is chosen. The title takes the free width and pushes the tag to the right edge, which is why
 * just its left corners are round. Details have the same width and left padding as the profits, so
 * their columns line up. All five details fill two rows.
 */
const styles = StyleSheet.create({
  caption: { flexDirection: "row", alignItems: "center", gap: 10, height: 22, marginTop: 12, paddingLeft: 15 },
  title: { flex: 1 },
  tag: {
    height: 22,
    justifyContent: "center",
    paddingLeft: 10,
    paddingRight: 8,
    borderTopLeftRadius: 50,
    borderBottomLeftRadius: 50,
    backgroundColor: "rgba(255, 150, 30, 0.1)",
  },
  amount: { marginLeft: 15, marginTop: 2, marginBottom: 13 },
  figures: { flexDirection: "row", paddingLeft: 15 },
  details: { flexDirection: "row", flexWrap: "wrap", paddingLeft: 15, marginTop: 20, rowGap: 10 },
  detail: { width: "33.3%", gap: 4, paddingRight: 8 },
  toggle: { height: 44, alignItems: "center", justifyContent: "center" },
});
