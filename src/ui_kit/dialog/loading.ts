import { DialogBuilder } from "./DialogBuilder";

let loadingDialog: DialogBuilder | undefined;
let pending: ReturnType<typeof setTimeout> | undefined;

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
  pending = setTimeout(() => dialog.show());
  return dialog;
}

/** Also takes back an overlay that has yet to appear. */
export function hideLoading(): void {
  clearTimeout(pending);
  loadingDialog?.dismiss();
  loadingDialog = undefined;
}

/** Covers the page while a request runs, however it ends. */
export async function withLoading<T>(request: () => Promise<T>): Promise<T> {
  showLoading();
  try {
    return await request();
  } finally {
    hideLoading();
  }
}
