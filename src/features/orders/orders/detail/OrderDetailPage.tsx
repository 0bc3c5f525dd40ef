import { observer } from "mobx-react-lite";
import { isNotEmptyString } from "@/core/text";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { OrderActionBar } from "../common/OrderActionBar";
import { OrderFrame } from "../common/OrderFrame";
import { RemittanceAccountBlock } from "../common/RemittanceAccountBlock";
import { TitledBlock } from "../common/TitledBlock";
import { OrderDetailPageState } from "./OrderDetailPageState";
import { OrderHead } from "./OrderHead";
import { OrderInformation } from "./OrderInformation";
import { OrderProgress } from "./OrderProgress";

/** An order with its progress and details. A button cancels the order while that is possible, or opens its plan. */
export const OrderDetailPage = observer(function OrderDetailPage({ args, page }: PageProps<"OrderDetailPage">) {
  const state = usePageState(() => new OrderDetailPageState(args));
  const { detail, action } = state;
  return (
    <OrderFrame page={page} loader={detail} footer={action && <OrderActionBar {...action} />}>
      {(order) => (
        <>
          <OrderHead order={order} />
          <OrderProgress timeLine={order.timeLine} />
          <OrderInformation order={order} />
          {isNotEmptyString(order.remitCard) && <RemittanceAccountBlock order={order} />}
          <TitledBlock title={order.infoTitle} content={order.infoContent} />
        </>
      )}
    </OrderFrame>
  );
});
