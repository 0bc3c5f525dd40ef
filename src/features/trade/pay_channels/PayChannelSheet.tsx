import type { BigSource } from "big.js";
import { Fragment } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import { BuyChannel, type UserPaymentVO } from "@/api/trade/purchase";
import { Analytics } from "@/core/Analytics";
import { bottomSheet, SheetHeader } from "@/ui_kit/dialog/bottomSheet";
import { Line } from "@/ui_kit/forms/Line";
import { ScreenFoot } from "@/ui_kit/layout/ScreenFoot";
import { pushPage } from "@/ui_kit/navigation/navigation";
import { Picture } from "@/ui_kit/pictures/Picture";
import type { PictureName } from "@/ui_kit/pictures/pictures";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { CollapsibleSection } from "@/ui_kit/views/CollapsibleSection";
import { Label } from "@/ui_kit/views/Label";
import { Touchable } from "@/ui_kit/views/Touchable";
import { type FundToBuy, showCashUpgradeDialog } from "./cashUpgrade";
import { lastPayChannelFirst } from "./lastPayChannel";
import { PayChannelRow } from "./PayChannelRow";
import { obstacleToPaying, payChannelKey, payChannelName, payChannelTitle } from "./payChannels";
import { remittancePromotion } from "./remittancePromotion";

export interface PayChannelChoice {
  channels: UserPaymentVO[];
  current: UserPaymentVO | undefined;
  /** Called with the chosen payment method, once the sheet has closed. */
  onChosen: (payment: UserPaymentVO) => void;
  /** In yuan. The amount to pay. Bank cards with a lower limit can't be chosen. */
  amount?: BigSource;
}

export interface GroupedChoice extends PayChannelChoice {
  /** Whether the cash account can only be chosen if its balance is high enough. True by default. */
  checksCashBalance?: boolean;
  offersRemittance?: boolean;
  /** The fund to buy. A cash account that must be upgraded before it can pay can be converted into this fund. */
  fund?: FundToBuy;
  /** Whether the conversion into `fund` is offered. True by default. */
  canConvert?: boolean;
}

export interface SheetOptions extends GroupedChoice {
  isGrouped: boolean;
}

export function openPayChannelSheet({ onChosen, ...options }: SheetOptions): void {
  const dialog = bottomSheet();
  dialog.decoration = { ...dialog.decoration, backgroundColor: AppColors.pageBackground };
  const close = () => dialog.dismiss();
  dialog.add(<SheetHeader title="请选择支付账户" onClose={close} />);
  dialog.add(
    <Channels {...options} onChosen={(payment) => dialog.closeThen(() => onChosen(payment))} onLeave={close} />,
  );
  dialog.add(
    <View style={styles.entries}>
      <Entry
        picture="static/images/ic_add_bank_channel.png"
        text="添加银行账号"
        onPress={() => dialog.closeThen(openCardBinding)}
      />
      {(options.offersRemittance ?? true) && (
        <Entry
          picture="static/images/ic_add_remit_channel.png"
          text="添加汇款账号"
          onPress={() => dialog.closeThen(openRemittance)}
        />
      )}
    </View>,
  );
  dialog.add(<ScreenFoot least={30} />);
  dialog.show();
}

function openCardBinding(): void {
  Analytics.onEvent("PayChannelEntryAddNewBankClick");
  pushPage("BindBankCardPage");
}

function openRemittance(): void {
  remittancePromotion.noteShown();
  pushPage("RemittanceOpenPage");
}

const groups = [
  { buyChannel: BuyChannel.bankCard, name: "银行卡", tag: "(支持一键购)" },
  { buyChannel: BuyChannel.cashAccount, name: "泉钱袋", tag: "(0折购｜不支持一键购)" },
  { buyChannel: BuyChannel.remittance, name: "汇款", tag: "" },
];

interface ChannelsProps extends SheetOptions {
  /** Closes the sheet before a page opens on which the payment methods may change. */
  onLeave: () => void;
}

function Channels({ isGrouped, ...choice }: ChannelsProps) {
  const { current, offersRemittance = true } = choice;
  const channels = lastPayChannelFirst(choice.channels);
  if (channels.length === 0) return null;
  if (!isGrouped) {
    return (
      <ScrollView style={[styles.list, styles.box]}>
        <Rows {...choice} channels={channels} nameOf={payChannelTitle} />
      </ScrollView>
    );
  }
  return (
    <ScrollView style={styles.groups} contentContainerStyle={styles.groupsContent}>
      {groups.map(({ buyChannel, name, tag }) => {
        const ofKind = channels.filter((payment) => payment.buyChannel === buyChannel);
        const isOffered = buyChannel !== BuyChannel.remittance || offersRemittance;
        if (ofKind.length === 0 || !isOffered) return null;
        return (
          <View key={name} style={styles.box}>
            <CollapsibleSection
              header={<GroupName name={name} tag={tag} />}
              initiallyExpanded={current?.buyChannel === buyChannel}
            >
              <Rows {...choice} channels={ofKind} nameOf={payChannelName} />
            </CollapsibleSection>
          </View>
        );
      })}
    </ScrollView>
  );
}

function GroupName({ name, tag }: { name: string; tag: string }) {
  return (
    <View style={styles.groupName}>
      <Picture name="static/images/ic_check_on.png" size={20} />
      <Label size={16} weight="500" color={AppColors.textTitle}>
        {name}
      </Label>
      <Label size={12} color={AppColors.textBody}>
        {tag}
      </Label>
    </View>
  );
}

interface RowsProps extends Omit<ChannelsProps, "isGrouped"> {
  nameOf: (payment: UserPaymentVO) => string;
}

function Rows({ channels, current, amount = 0, checksCashBalance = true, ...choice }: RowsProps) {
  const { fund, canConvert = true, nameOf, onChosen, onLeave } = choice;
  return channels.map((payment: UserPaymentVO, index) => (
    <Fragment key={payChannelKey(payment)}>
      {index > 0 && <Line height={0.5} color={AppColors.shadow} margin={styles.line} />}
      <PayChannelRow
        payment={payment}
        title={nameOf(payment)}
        isCurrent={payment === current}
        obstacle={obstacleToPaying(payment, amount, checksCashBalance)}
        onChoose={() => onChosen(payment)}
        onUpgrade={() => showCashUpgradeDialog({ wanted: fund, canConvert, onLeave })}
      />
    </Fragment>
  ));
}

function Entry({ picture, text, onPress }: { picture: PictureName; text: string; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={[styles.box, styles.entry]}>
      <Picture name={picture} size={16} />
      <Label style={styles.entryText}>{text}</Label>
      <Picture name="static/images/chevronrightgray.png" size={16} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  box: { borderRadius: 8, backgroundColor: AppColors.white, overflow: "hidden" },
  list: { alignSelf: "stretch", flexGrow: 0, maxHeight: 312, marginHorizontal: 16 },
  groups: { alignSelf: "stretch", flexGrow: 0, minHeight: 350, maxHeight: 500 },
  groupsContent: { gap: 12, paddingHorizontal: 16 },
  groupName: { flexDirection: "row", alignItems: "center", gap: 5 },
  line: { marginLeft: 60, marginRight: 15 },
  entries: { alignSelf: "stretch", gap: 12, padding: 16, paddingBottom: 0 },
  entry: { height: 50, flexDirection: "row", alignItems: "center", gap: 8, paddingHorizontal: 15 },
  entryText: { flex: 1 },
});
