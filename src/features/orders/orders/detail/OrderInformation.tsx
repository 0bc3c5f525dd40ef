import { View } from "react-native";
import type { OrderDetailVO, OrderInfoItemVO } from "@/api/trade/orders";
import { DashedLine } from "@/ui_kit/views/DashedLine";
import { LabelValueRow } from "@/ui_kit/views/LabelValueRow";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** What was ordered and, once that is known, what it became. */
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
    // biome-ignore lint/suspicious/noArrayIndexKey: two lines may have one title
    <LabelValueRow key={index} label={title} value={value} valueFont="DIN-Regular" />
  ));
}
