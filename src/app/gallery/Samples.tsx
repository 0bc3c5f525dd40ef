import { GradientButton } from "@/ui_kit/views/GradientButton";

/** A button for each thing that only shows when it is asked for. */
export function Samples({ samples }: { samples: [string, () => void][] }) {
  return samples.map(([text, show]) => <GradientButton key={text} text={text} enabled height={40} onPress={show} />);
}
