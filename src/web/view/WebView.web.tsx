import { useImperativeHandle, useLayoutEffect, useRef } from "react";
import { AppColors } from "@/ui_kit/theme/AppColors";
import { captureViewPng } from "../share/captureViewPng";
import { Frame } from "./Frame";
import type { WebViewProps } from "./WebViewProps";

/** The same as on a phone, by a frame. */
export function WebView(props: WebViewProps) {
  const { ref, address, form } = props;
  const element = useRef<HTMLIFrameElement>(null);
  const frame = useRef<Frame>(null);
  const latest = useRef(props);
  latest.current = props;

  useImperativeHandle(ref, () => ({
    run: (script) => frame.current?.run(script),
    goBack: () => frame.current?.goBack(),
    reload: () => frame.current?.load(address, form),
    capture: async () => captureViewPng(frame.current?.body),
  }));

  // Before the frame is taken away: its history goes with it.
  useLayoutEffect(() => {
    if (!element.current) return;
    const shown = new Frame(element.current, () => latest.current);
    frame.current = shown;
    shown.load(address, form);
    return () => shown.end();
  }, [address, form]);

  return (
    <iframe
      ref={element}
      title="网页"
      style={{ flex: 1, width: "100%", border: "none", backgroundColor: AppColors.pageBackground }}
    />
  );
}
