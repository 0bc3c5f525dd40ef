import { onlyOn, ownOrigins } from "../ownSites";
import { isForEverySite } from "./forEverySite";

/**
 * Gives a page one object a channel, each with its `postMessage`. What arrives in the app is a text that names the
 * channel beside the message, and on our own sites has `word`, which only the page itself learns: no frame in it, and,
 * as the script is strict, no other site that it runs on. It may run late, or again: what the page itself has given
 * such a name stays.
 */
export function channelScript(names: string[], word: string): string {
  const forEverySite = names.filter(isForEverySite);
  const forOwnSites = names.filter((name) => !isForEverySite(name));
  return `(function () {
  var word;
  ${onlyOn(ownOrigins, `word = ${JSON.stringify(word)};`)}
  function offer(names) {
    names.forEach(function (channel) {
      if (Object.prototype.hasOwnProperty.call(window, channel)) return;
      window[channel] = {
        postMessage: function (message) {
          var posted = { channel: channel, message: String(message), word: word };
          window.ReactNativeWebView.postMessage(JSON.stringify(posted));
        },
      };
    });
  }
  offer(${JSON.stringify(forEverySite)});
  ${onlyOn(ownOrigins, `offer(${JSON.stringify(forOwnSites)});`)}
})();`;
}
