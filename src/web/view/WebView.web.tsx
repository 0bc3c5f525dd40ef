import { useImperativeHandle, useLayoutEffect, useRef } from "react";
import { captureViewPng } from "../share/captureViewPng";
import { Frame } from "./Frame";
import type { WebViewProps } from "./WebViewProps";

/** The same as on a phone, by a frame. */
export function WebView(props: WebViewProps) {
  const element = useRef<HTMLIFrameElement>(null);
  const frame = useRef<Frame>(null);
  const latest = useRef(props);
  latest.current = props;

  // It ends before the element is taken away, whose history goes with it.
  useLayoutEffect(() => {
    if (!element.current) return;
    const shown = new Frame(element.current, () => latest.current);
    frame.current = shown;
    shown.load();
    return () => shown.end();
  }, []);

  useImperativeHandle(
    props.ref,
    () => ({
      run: (script) => frame.current?.run(script),
      goBack: () => frame.current?.goBack(),
      reload: () => frame.current?.load(),
      capture: async () => captureViewPng(frame.current?.body),
    }),
    [],
  );

  return <iframe ref={element} title="网页" style={{ flex: 1, width: "100%", border: "none" }} />;
}
