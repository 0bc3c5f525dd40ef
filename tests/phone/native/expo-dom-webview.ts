import { done, type NativeCode } from "./NativeCode";

/** Its page is there at once, and says so. */
export const expoDomWebview: NativeCode = ({ whenShown }) => {
  const name = "ExpoDomWebViewModule";
  whenShown(new RegExp(name), ({ props }, send) => {
    tellShown(props.injectedJavaScriptObject, (data) => send("topMessage", { data }));
  });
  return { [name]: { ViewPrototypes: { [name]: { injectJavaScript: done, reload: done, scrollTo: done } } } };
};

/** As a page that the app has bundled for a web view would, where it was given something to call then. */
export function tellShown(given: unknown, send: (message: string) => void): void {
  const { initialProps } = (typeof given === "string" ? JSON.parse(given) : {}) as {
    initialProps?: { names: string[] };
  };
  if (!initialProps?.names.includes("onShown")) return;
  send(JSON.stringify({ type: "$$native_action", data: { uid: "1", actionId: "onShown", args: [] } }));
}
