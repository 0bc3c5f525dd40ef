import { pushPage } from "@/ui_kit/navigation/navigation";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { TradePasswordEntry } from "../common/TradePasswordEntry";
import { TradePasswordForm } from "../common/TradePasswordForm";

export function VerifyTradePasswordForPhonePage({ args }: PageProps<"VerifyTradePasswordForPhonePage">) {
  const entry = usePageState(() => new TradePasswordEntry());
  const submit = () => {
    if (!entry.isComplete) return;
    entry.verify(args.mobile, (password) => pushPage("IdentityVerificationPage", { ...args, value: password }));
  };
  return <TradePasswordForm entry={entry} button="下一步" onSubmit={submit} />;
}
