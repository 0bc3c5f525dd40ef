import type { Methods } from "./Phone";

/** Simulates the bank's app, where the user confirms a card. A request to `address` reports this to the back-end. */
export const bankAppMethods: Methods = {
  goBindCardCMB({ emit, ask }, [address = ""]) {
    emit("callCMBAppResult", { callCMBApp: "success" });
    ask("goBindCardCMB", {
      title: "招商银行 App",
      text: "签约快捷支付",
      outcomes: {
        passed: {
          label: "同意签约",
          async happens() {
            await fetch(address).catch(() => {});
            emit("goCMBBindSuccess", { respcode: "0000", respmsg: "签约成功" });
          },
        },
        failed: {
          label: "签约失败",
          happens: () => emit("goCMBBindError", { respcode: "9999", respmsg: "签约失败" }),
        },
        cancelled: { label: "离开，不签约" },
      },
    });
  },
};
