/*
 * Checks the order in which `dispatchNativeMessage` asks the receivers: by their height, not by
 * when they were added, with the common handler last.
 */
import { expect, test } from "vitest";
import { addNativeEventReceiver, dispatchNativeMessage, setCommonNativeMessageHandler } from "./nativeEvents";

const heard: string[] = [];

function openPage(name: string, height: number, takes: boolean): () => void {
  const onNativeMessage = () => {
    heard.push(name);
    return takes;
  };
  return addNativeEventReceiver({ onNativeMessage, height: () => height });
}

function whoHears(): string[] {
  dispatchNativeMessage({});
  // `splice(0)` returns the names and empties the list, so a call reports only its own event.
  return heard.splice(0);
}

test("an event goes to the page on top, then to those beneath until one handles it", () => {
  setCommonNativeMessageHandler(() => heard.push("common"));
  expect(whoHears()).toEqual(["common"]);
  openPage("tabs", 0, false);
  const closeSheet = openPage("sheet", 2, true);
  openPage("fund", 1, false);
  expect(whoHears()).toEqual(["sheet"]);
  closeSheet();
  expect(whoHears()).toEqual(["fund", "tabs", "common"]);
});
