import { DialogBuilder } from "./DialogBuilder";

let loadingDialog: DialogBuilder | undefined;

/** Shows that the app is busy. There is one overlay; it follows the last call, however many came before. */
export function showLoading(): DialogBuilder {
  hideLoading();
  const dialog = new DialogBuilder();
  dialog.width = 200;
  dialog.radius = 6;
  dialog.barrierDismissible = false;
  dialog.backDismissible = false;
  dialog.belongsToPage = false;
  dialog.backgroundColor = "transparent";
  dialog.addProgress("#FF9800", { left: 24, top: 24, right: 24, bottom: 24 });
  loadingDialog = dialog;
  return dialog.show();
}

export function hideLoading(): void {
  loadingDialog?.dismiss();
  loadingDialog = undefined;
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
