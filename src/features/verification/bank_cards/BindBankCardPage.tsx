import { InputPage } from "@/ui_kit/forms/InputPage";
import type { PageProps } from "@/ui_kit/navigation/pages";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { BindBankCardPageState } from "./BindBankCardPageState";
import { CardFormRows } from "./entry/CardFormRows";

export function BindBankCardPage({ args, page }: PageProps<"BindBankCardPage">) {
  const state = usePageState(() => new BindBankCardPageState(page, args));
  return (
    <InputPage heading={`绑定${args?.bankName ?? "银行卡"}`}>
      <CardFormRows
        form={state.form}
        proof={state.proof}
        offersCodeAtOnce
        onSubmit={() => state.submit()}
        onBindWallet={() => state.bindWallet()}
      />
    </InputPage>
  );
}
