import { setStringAsync } from "expo-clipboard";
import { onlyOn, ownOrigins } from "../ownSites";
import { withoutAddedParameters } from "../page/addedParameters";
import type { JsChannel } from "./jsChannels";

/**
 * Returns a script for our own pages. A copied text may contain the session's token, so the script leaves all copying
 * to the app, which removes the token. For the same reason, the script removes the function `navigator.share`.
 */
export function copyingScript(): string {
  const script = `
  if (window.copiesByApp) return;
  window.copiesByApp = true;
  function copy(text) { window.copyByApp.postMessage(text); }
  function takeOver(event) {
    var field = event.target;
    var selected = typeof field.selectionStart === "number"
      ? field.value.slice(field.selectionStart, field.selectionEnd)
      : String(window.getSelection());
    var text = event.defaultPrevented ? event.clipboardData.getData("text/plain") : selected;
    if (!text || field.type === "password") return;
    // An iPhone empties the clipboard when the event ends, so the text is copied after that.
    setTimeout(copy, 0, text);
    event.clipboardData.clearData();
    event.preventDefault();
  }
  // Any element may change the text or stop the event. So takeOver runs on each element, after its own listeners.
  window.addEventListener("copy", function (event) {
    event.composedPath().forEach(function (place) { place.addEventListener("copy", takeOver, { once: true }); });
  }, true);
  var clipboard = navigator.clipboard;
  var write = clipboard && clipboard.write;
  if (clipboard) clipboard.writeText = function (text) { return Promise.resolve(copy(text)); };
  if (write) clipboard.write = function (items) {
    var item = Array.from(items).find(function (item) { return item.types.includes("text/plain"); });
    if (!item) return write.call(clipboard, items);
    return item.getType("text/plain").then(function (blob) { return blob.text(); }).then(copy);
  };
  delete Navigator.prototype.share;
  delete Navigator.prototype.canShare;`;
  return `(function () { ${onlyOn(ownOrigins, script)} })();`;
}

/** The channel by which the script above lets the app copy a text. */
export const copyByApp: JsChannel = (_, text) => {
  setStringAsync(withoutAddedParameters(text)).catch(() => {});
};
