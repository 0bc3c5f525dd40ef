import { GradientButton } from "@/ui_kit/views/GradientButton";

/** Buttons that open samples of dialogs, pickers and the like. */
export function Samples({ samples }: { samples: [string, () => void][] }) {
  return samples.map(([text, show]) => <GradientButton key={text} text={text} enabled height={40} onPress={show} />);
}
