import { sessionStore } from "@/core/store/SessionStore";
import { showToast } from "@/ui_kit/dialog/toast";
import { closeTopPage, pushPage, resetToPage } from "@/ui_kit/navigation/navigation";
import { usePageState } from "@/ui_kit/navigation/usePageState";
import { TradePasswordEntry } from "../../common/TradePasswordEntry";
import { TradePasswordForm } from "../../common/TradePasswordForm";

export function VerifyTradePasswordPage() {
  const entry = usePageState(() => new TradePasswordEntry());
  return (
    <TradePasswordForm
      entry={entry}
      button="完成"
      onSubmit={() => submit(entry)}
      note="若您已绑定生物识别，重置交易密码后需重新绑定"
    />
  );
}

function submit(entry: TradePasswordEntry): void {
  if (entry.field.text === "") showToast("交易密码不能为空");
  else if (!entry.isComplete) showToast("输入的交易密码不完整");
  else entry.verify(sessionStore.user?.mobile ?? "", setNewPassword);
}

function setNewPassword(oldPasswd: string): void {
  pushPage("TAPasswordSetPage", {
    title: "设置交易密码",
    params: { oldPasswd, jumpType: "3" },
    onDone(isSet) {
      if (!isSet) return closeTopPage();
      showToast("交易密码修改成功");
      resetToPage("HomePage");
    },
  });
}
