import { DialogBuilder } from "./DialogBuilder";

let loadingDialog: DialogBuilder | undefined;

/**
 * Shows that the app is busy. There is one overlay; it follows the last call, however many came before. Where one
 * request follows another, it doesn't blink between them.
 */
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

/** Covers the page while a request runs, however it ends; of several, until the last one has ended. */
export async function withLoading<T>(request: () => Promise<T>): Promise<T> {
  runningRequests++;
  showLoading();
  try {
    return await request();
  } finally {
    if (--runningRequests === 0) hideLoading();
  }
}
