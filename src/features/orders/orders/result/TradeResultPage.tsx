import { observer } from "mobx-react-lite";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { OrderActionBar } from "../common/OrderActionBar";
import { OrderFrame } from "../common/OrderFrame";
import { RemittanceAccountBlock } from "../common/RemittanceAccountBlock";
import { TitledBlock } from "../common/TitledBlock";
import { InviteNotice } from "./InviteNotice";
import { MergedPayments } from "./MergedPayments";
import { ResultHead } from "./ResultHead";
import { ResultSteps } from "./ResultSteps";
import { TradeResultPageState } from "./TradeResultPageState";

/** The result of a trade that was just submitted, and its next steps. */
export const TradeResultPage = observer(function TradeResultPage({ args, page }: PageProps<"TradeResultPage">) {
  const state = usePageState(() => new TradeResultPageState(page, args));
  const { result, partsWithFailures, activities } = state;
  return (
    <OrderFrame
      page={page}
      loader={result}
      failure={"交易已提交，请勿重复操作\n结果暂时无法显示"}
      footer={<OrderActionBar text="完成" radius={20} onPress={() => state.finish()} />}
    >
      {(trade) => (
        <>
          <ResultHead result={trade} />
          <ResultSteps timeLine={trade.timeLine} />
          <RemittanceAccountBlock order={trade} />
          <TitledBlock title={trade.infoTitle} content={trade.infoContent} />
          {partsWithFailures.length > 0 && <MergedPayments parts={partsWithFailures} />}
          {activities.map((activity) => (
            <InviteNotice key={activity.link} activity={activity} onPress={() => state.openActivity(activity)} />
          ))}
        </>
      )}
    </OrderFrame>
  );
});
