import { setStringAsync } from "expo-clipboard";
import { onlyOn, ownOrigins } from "../ownSites";
import { withoutAddedParameters } from "../page/addedParameters";
import type { JsChannel } from "./jsChannels";

/**
 * A page of ours that has its own address copied would hand on what the app has added to it: the app copies such a text
 * itself. Nor does an iPhone share it by the system, which Android's web view doesn't offer either.
 */
export function copyingScript(): string {
  const script = `
  if (window.copiesByApp) return;
  window.copiesByApp = true;
  function copyByApp(text) {
    if (!/qlo_app|token|appMaxHeight/.test(text)) return false;
    window.copyText.postMessage(text);
    return true;
  }
  window.addEventListener("copy", function (event) {
    var field = event.target;
    var given = event.defaultPrevented && event.clipboardData.getData("text/plain");
    var selected = typeof field.selectionStart === "number"
      ? field.value.slice(field.selectionStart, field.selectionEnd)
      : String(window.getSelection());
    if (!copyByApp(given || selected)) return;
    event.clipboardData.clearData();
    event.preventDefault();
  });
  var clipboard = navigator.clipboard;
  var write = clipboard && clipboard.writeText;
  if (write) clipboard.writeText = function (text) {
    return copyByApp(text) ? Promise.resolve() : write.call(clipboard, text);
  };
  navigator.share = undefined;`;
  return `(function () { ${onlyOn(ownOrigins, script)} })();`;
}

/** The script's own channel. */
export const copyText: JsChannel = (_, text) => {
  setStringAsync(withoutAddedParameters(text)).catch(() => {});
};
