import { isNotEmptyString } from "@/core/text";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { Label } from "@/ui_kit/views/Label";
import { SectionCard } from "@/ui_kit/views/SectionCard";

/** An explanation from the back-end. Shows nothing if the explanation's title or text is missing. */
export function TitledBlock({ title, content }: { title: string | undefined; content: string | undefined }) {
  if (!isNotEmptyString(title) || !isNotEmptyString(content)) return null;
  return (
    <SectionCard title={title} titleSize={14}>
      <Label size={12} lineHeight={1.6} color={AppColors.textSecondary}>
        {content}
      </Label>
    </SectionCard>
  );
}
