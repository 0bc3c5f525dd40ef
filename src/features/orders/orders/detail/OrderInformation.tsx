import { View } from "react-native";
import type { OrderDetailVO, OrderInfoItemVO } from "@/api/trade/orders";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** The details of an order and, once it is confirmed, of its result. */
export function OrderInformation({ order }: { order: OrderDetailVO }) {
  const { orderInfoMap = [], orderInfoMapExt = [] } = order;
  if (orderInfoMap.length === 0) return null;
  return (
    <SectionCard title="订单信息" titleSize={14}>
      <Rows items={orderInfoMap} />
      {orderInfoMapExt.length > 0 && (
        <>
          <View style={{ paddingVertical: 15 }}>
            <DashedLine />
          </View>
          <Rows items={orderInfoMapExt} />
        </>
      )}
    </SectionCard>
  );
}

function Rows({ items }: { items: OrderInfoItemVO[] }) {
  return items.map(({ title, value }, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: two rows may have the same title
    <LabelValueRow key={index} label={title} value={value} valueFont="DIN-Regular" />
  ));
}
