import { reaction } from "mobx";
import { isCaptchaOpen } from "@/core/net/captcha";
import { DialogBuilder } from "./DialogBuilder";

let loadingDialog: DialogBuilder | undefined;

/** Shows the loading overlay, a spinner above all pages. It doesn't blink between two requests. */
export function showLoading(): DialogBuilder {
  hideLoading();
  const earlier = loadingDialog;
  const dialog = new DialogBuilder();
  dialog.radius = 12;
  dialog.fadeIn = true;
  dialog.barrierDismissible = false;
  dialog.backDismissible = false;
  dialog.belongsToPage = false;
  dialog.addProgress("#FF9800", { left: 20, top: 20, right: 20, bottom: 20 });
  loadingDialog = dialog;
  return dialog.show(earlier);
}

export function hideLoading(): void {
  loadingDialog?.dismiss();
}

let runningRequests = 0;

// The overlay is hidden beneath a captcha, so that the user finds the page if they close the captcha.
reaction(isCaptchaOpen, (isOpen) => {
  if (isOpen) hideLoading();
  else if (runningRequests > 0) showLoading();
});

/** Shows the loading overlay during a request, and until all others that run at the same time have ended too. */
export async function withLoading<T>(request: () => Promise<T>): Promise<T> {
  runningRequests++;
  if (!isCaptchaOpen()) showLoading();
  try {
    return await request();
  } finally {
    if (--runningRequests === 0) hideLoading();
  }
}
