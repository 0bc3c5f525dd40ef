import { ScrollView, StyleSheet } from "react-native";
import { pause } from "@/core/time";
import { useLoader } from "@/ui_kit/state/useLoader";
import { GradientButton } from "@/ui_kit/views/GradientButton";
import { Label } from "@/ui_kit/views/Label";
import { LoadedContent } from "@/ui_kit/views/LoadedContent";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** `LoadedContent` while loading, without data, and after failures. The last card's second request succeeds. */
export function LoadedSection() {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <Loaded title="加载中" load={() => new Promise(() => {})} />
      <Loaded title="没有数据" load={async () => ""} />
      <Loaded title="失败后重试" load={failingTwice()} />
    </ScrollView>
  );
}

function failingTwice() {
  let requests = 0;
  return async () => {
    await pause(1000);
    requests++;
    if (requests !== 2) throw new Error();
    return "已加载";
  };
}

function Loaded({ title, load }: { title: string; load: () => Promise<string> }) {
  const loader = useLoader({ load, isEmpty: (text) => text === "" });
  return (
    <SectionCard title={title} style={styles.card}>
      <LoadedContent loader={loader}>
        {(text) => (
          <>
            <Label>{text}</Label>
            <GradientButton text="重新加载" radius={22} enabled onPress={() => loader.load()} />
          </>
        )}
      </LoadedContent>
    </SectionCard>
  );
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingVertical: 12 },
  card: { gap: 12 },
});
