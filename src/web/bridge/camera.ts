import { record, text, truth } from "@/core/record";
import { showToast } from "@/ui_kit/dialog/toast";
import { PermissionHelper, PICTURES_PURPOSE } from "@/ui_kit/permissions/PermissionHelper";
import { permissions } from "@/ui_kit/permissions/permissions";
import { onlyOn, ownOrigins } from "../ownSites";
import { type JsChannel, withMessage } from "./jsChannels";

/**
 * Whether the app may use the camera. Once true, this stays true, because Android ends an app that loses the
 * permission.
 */
let isAllowed = false;

async function isCameraAllowed(): Promise<boolean> {
  isAllowed ||= (await permissions.status("camera")) === "granted";
  return isAllowed;
}
isCameraAllowed().catch(() => {});

/**
 * Returns a script for our own pages in Android's web view. Without the permission for the camera, the web view never
 * answers an input that takes only new photos. So the script stops a tap on an input for pictures until the app has
 * requested the permission. Inputs that only record videos never get an answer, so the script lets the user choose a
 * file instead. Pages may click an input that isn't in the document, so each clicked input gets its own listener.
 */
export function cameraScript(): string {
  const script = `
  if (window.cameraAnswered) return;
  var waiting;
  var answer = ${isAllowed || undefined};
  function hold(event) {
    var input = event.target;
    if (input.type !== "file" || !/^$|[*]|image|video|jpe?g|png/i.test(input.accept)) return;
    var takesVideosAlone = /^video/i.test(input.accept) && !/image/i.test(input.accept);
    if (takesVideosAlone) input.removeAttribute("capture");
    var isNeeded = input.hasAttribute("capture");
    if (answer || (answer === false && !isNeeded)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (waiting) return;
    waiting = input;
    window.askForCamera.postMessage(JSON.stringify({ callback: "cameraAnswered", isNeeded: isNeeded }));
  }
  window.cameraAnswered = function (isAllowed) {
    var input = waiting;
    waiting = undefined;
    answer = isAllowed;
    if (isAllowed || !input.hasAttribute("capture")) input.click();
  };
  document.addEventListener("click", hold, true);
  var click = HTMLInputElement.prototype.click;
  HTMLInputElement.prototype.click = function () {
    this.addEventListener("click", hold, true);
    click.call(this);
  };`;
  return `(function () { ${onlyOn(ownOrigins, script)} })();`;
}

/** In milliseconds. The web view opens the camera or the files for a page only within this time after a tap. */
const TAP_COUNTS_FOR = 5_000;

/** The channel on which the script above asks for the camera. */
export const askForCamera: JsChannel = withMessage(
  record({ callback: text, isNeeded: truth }),
  async (caller, { callback, isNeeded }) => {
    const pressedAt = Date.now();
    const isGranted = (await isCameraAllowed()) || (await (isNeeded ? requestNeeded() : request()));
    caller.answer(callback, isGranted);
    if (isNeeded && !isGranted) showToast("开启相机权限后才能在橙舟中拍照");
    else if (Date.now() - pressedAt > TAP_COUNTS_FOR) showToast("请再次点击");
  },
);

async function request(): Promise<boolean> {
  return (await PermissionHelper.requestExplained(["camera"], PICTURES_PURPOSE)) === "granted";
}

/** Requests the permission for an input that needs the camera. If the user refuses, the phone's settings open. */
function requestNeeded(): Promise<boolean> {
  return new Promise((answer) => {
    const [allow, refuse] = [() => answer(true), () => answer(false)];
    PermissionHelper.requestShowingPurpose(["camera"], PICTURES_PURPOSE, allow, refuse);
  });
}
