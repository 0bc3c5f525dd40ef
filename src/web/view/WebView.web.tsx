/*
 * Renders an iframe and, once it is mounted, hands it to a single `Frame`, to which the functions
 * of `ref` are forwarded. Before that, they do nothing.
 */
import { useEffect, useImperativeHandle, useRef } from "react";
import { captureViewPng } from "../share/captureViewPng";
import { Frame } from "./Frame";
import type { WebViewProps } from "./WebViewProps";

/** Shows a web page in a frame, which behaves like a phone's web view. */
export function WebView(props: WebViewProps) {
  const element = useRef<HTMLIFrameElement>(null);
  const frame = useRef<Frame>(null);
  const latest = useRef(props);
  // The `Frame` outlives many renders and asks for the props when an event occurs, so it must find
  // the newest callbacks here.
  latest.current = props;

  useEffect(() => {
    if (element.current) frame.current = new Frame(element.current, () => latest.current);
  }, []);

  useImperativeHandle(
    props.ref,
    () => ({
      run: (script) => frame.current?.run(script),
      goBack: () => frame.current?.goBack(),
      reload: () => frame.current?.reload(),
      capture: async () => captureViewPng(frame.current?.body),
    }),
    [],
  );

  return <iframe ref={element} title="网页" style={{ flex: 1, width: "100%", border: "none" }} />;
}
