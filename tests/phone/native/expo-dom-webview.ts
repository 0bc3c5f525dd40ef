import { done, type NativeCode } from "./NativeCode";

/** A web view whose page is loaded at once. */
export const expoDomWebview: NativeCode = ({ whenShown }) => {
  const name = "ExpoDomWebViewModule";
  whenShown(new RegExp(name), ({ props }, send) => {
    tellShown(props.injectedJavaScriptObject, (data) => send("topMessage", { data }));
  });
  return { [name]: { ViewPrototypes: { [name]: { injectJavaScript: done, reload: done, scrollTo: done } } } };
};

/** Simulates a page that is bundled with the app. The page calls `onShown` if the app has passed this function. */
export function tellShown(given: unknown, send: (message: string) => void): void {
  const { initialProps } = (typeof given === "string" ? JSON.parse(given) : {}) as {
    initialProps?: { names: string[] };
  };
  if (!initialProps?.names.includes("onShown")) return;
  send(JSON.stringify({ type: "$$native_action", data: { uid: "1", actionId: "onShown", args: [] } }));
}
