import { sessionStore } from "@/core/store/SessionStore";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { OpeningStepHeader } from "@/ui_kit/views/OpeningStepHeader";
import { IdCardForm } from "./IdCardForm";
import { IdCardUploadPageState } from "./IdCardUploadPageState";

export function IdCardUploadPage({ args, page }: PageProps<"IdCardUploadPage">) {
  const state = usePageState(() => new IdCardUploadPageState(page, args));
  return (
    <IdCardForm
      heading={<OpeningStepHeader step={1} />}
      card={state.card}
      mobile={sessionStore.user?.mobile}
      onNext={() => state.submit()}
    />
  );
}
