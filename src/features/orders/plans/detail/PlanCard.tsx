import type { ReactNode } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { SectionCard } from "@/ui_kit/views/SectionCard";

export function PlanCard({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  return (
    <SectionCard radius={4} style={[card, style]}>
      {children}
    </SectionCard>
  );
}

const card: ViewStyle = { marginHorizontal: 15, marginTop: 10, marginBottom: 0, paddingVertical: 0 };
