import { done, type NativeCode } from "./NativeCode";

/** Its page is there at once, and asks for nothing. */
export const expoDomWebview: NativeCode = () => {
  const name = "ExpoDomWebViewModule";
  return { [name]: { ViewPrototypes: { [name]: { injectJavaScript: done, reload: done, scrollTo: done } } } };
};
