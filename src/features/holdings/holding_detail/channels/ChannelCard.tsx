/*
 * Frames the figures of one channel and, unless there is exactly one, puts tabs for switching
 * above them. The choice is kept by the parent: a press on a tab goes out through `onChoose`, and
 * the new `channel` comes back as a prop.
 */
import { StyleSheet } from "react-native";
import type { ChannelFundDetailVO } from "@/api/trade/holdings";
import { Line } from "@/ui_kit/forms/Line";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { SectionCard } from "@/ui_kit/views/SectionCard";
import { TabBar } from "@/ui_kit/views/TabBar";
import { ChannelFigures } from "./ChannelFigures";

interface ChannelCardProps {
  code: string;
  /**
   * Must contain the very object passed as `channel`, because `indexOf` compares by identity. An
   * equal copy would give -1, and no tab would match.
   */
  channels: ChannelFundDetailVO[];
  /** The channel that is shown. */
  channel: ChannelFundDetailVO;
  onChoose: (channel: ChannelFundDetailVO) => void;
}

/** The holding in one sales channel. If there are several channels, each has a tab. */
export function ChannelCard({ code, channels, channel, onChoose }: ChannelCardProps) {
  const isOnlyOne = channels.length === 1;
  const choose = (index: number) => {
    const chosen = channels[index];
    if (chosen) onChoose(chosen);
  };
  return (
    <SectionCard radius={4} style={styles.card}>
      {!isOnlyOne && (
        <>
          <TabBar
            titles={channels.map(({ salerName = "" }) => salerName)}
            selected={channels.indexOf(channel)}
            onSelect={choose}
            label={{ size: 14 }}
          />
          <Line height={0.5} color={AppColors.shadow} />
        </>
      )}
      <ChannelFigures code={code} channel={channel} isOnlyOne={isOnlyOne} />
    </SectionCard>
  );
}

const styles = StyleSheet.create({ card: { padding: 0, overflow: "hidden" } });
