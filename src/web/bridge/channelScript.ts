import { onlyOn, ownOrigins } from "../ownSites";
import { isForEverySite } from "./forEverySite";

/**
 * Returns a script that gives a web page an object for each channel, with a function `postMessage`. Messages from our
 * own sites also contain the secret `word`, by which the app recognises them. Neither frames in the page nor other
 * sites can read the word. The script may run late or twice, so it never replaces an object of the page.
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
