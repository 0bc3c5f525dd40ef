import { observer } from "mobx-react-lite";
import { View } from "react-native";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { AmountCard } from "../common/AmountCard";
import { CardNotice } from "../common/CardNotice";
import { IdentityNotice } from "../common/IdentityNotice";
import { InvestmentPage } from "../common/InvestmentPage";
import { AmountNotes } from "./AmountNotes";
import { MaturityRow } from "./MaturityRow";
import { PaymentCard } from "./PaymentCard";
import { PointsRow } from "./PointsRow";
import { PurchasePageState } from "./PurchasePageState";
import { promoteRemittance } from "./promoteRemittance";

export const PurchasePage = observer(function PurchasePage({ args, page }: PageProps<"PurchasePage">) {
  const state = usePageState(() => new PurchasePageState(page, args));
  const { form, fund, points } = state;
  const { terms } = form;
  const isRollProduct = terms?.rollProduct === true;
  return (
    <InvestmentPage title="买入" form={form} canConfirm={state.canConfirm} onConfirm={() => state.confirm()}>
      <View>
        {isRollProduct && <CardNotice text="默认到期后转入下一期，或可在到期日赎回" />}
        <AmountCard
          fund={fund}
          field={form.amount}
          placeholder={terms?.amountHint ?? ""}
          onOpenRules={() => state.openRules()}
          hasNotice={isRollProduct}
        >
          <AmountNotes
            terms={terms}
            payment={state.payment}
            obstacle={state.obstacle}
            estimate={form.fee.estimate}
            hasRemittance={state.canRemit}
            onChoosePayment={() => state.choosePayment()}
            onOpenRemittance={() => promoteRemittance(fund.code, terms?.businessFlag)}
          />
        </AmountCard>
      </View>
      {terms && (
        <>
          {points && <PointsRow offer={points} isOn={state.wantsPoints} onToggle={() => state.togglePoints()} />}
          <PaymentCard payment={state.payment} dueDate={terms.paymentDueDate} onChoose={() => state.choosePayment()} />
          {isRollProduct && <MaturityRow />}
          <IdentityNotice />
        </>
      )}
    </InvestmentPage>
  );
});
