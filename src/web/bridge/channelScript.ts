import { onlyOn, ownOrigins } from "../ownSites";
import { isForEverySite } from "./forEverySite";

/**
 * Gives a page one object a channel, each with its `postMessage`. What arrives in the app is a text that names the
 * channel beside the message. It may run late, or again: what the page itself has given such a name stays.
 */
export function channelScript(names: string[]): string {
  const forEverySite = names.filter(isForEverySite);
  const forOwnSites = names.filter((name) => !isForEverySite(name));
  return `(function () {
  function offer(names) {
    names.forEach(function (channel) {
      if (Object.prototype.hasOwnProperty.call(window, channel)) return;
      window[channel] = {
        postMessage: function (message) {
          window.ReactNativeWebView.postMessage(JSON.stringify({ channel: channel, message: String(message) }));
        },
      };
    });
  }
  offer(${JSON.stringify(forEverySite)});
  ${onlyOn(ownOrigins, `offer(${JSON.stringify(forOwnSites)});`)}
})();`;
}
