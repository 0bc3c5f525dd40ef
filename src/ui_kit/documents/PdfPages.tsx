"use dom";

import "./olderWebViews";
import { getDocument, type PDFDocumentLoadingTask, type PDFDocumentProxy } from "pdfjs-dist/legacy/build/pdf.mjs";
// This import lets the library work without a worker, because a phone's web view couldn't load the worker's script.
import "pdfjs-dist/legacy/build/pdf.worker.mjs";
import type { DOMProps } from "expo/dom";
import { type CSSProperties, useEffect, useRef, useState } from "react";
import { fromBase64 } from "@/core/base64";
import { makeZoomable } from "./makeZoomable";
import { PdfPage } from "./PdfPage";

interface PdfPagesProps {
  /** Completes with the document as base64. A string would be sent to a phone's web view again at each rendering. */
  readDocument: () => Promise<string>;
  /** Completes with a file that only some documents need, as base64. */
  readResource: (name: string) => Promise<string>;
  /** Called each time the first page has been drawn. */
  onShown: () => Promise<void>;
  onFailed: () => Promise<void>;
  /** The settings of the web view in which a phone runs this component. */
  dom?: DOMProps;
}

interface OpenDocument {
  pdf: PDFDocumentProxy;
  /** The ratio of width to height of the first page. */
  ratio: number;
}

/** Shows the pages of a document from top to bottom. On a phone, this component runs in a web view. */
export default function PdfPages({ readDocument, readResource, onShown, onFailed }: PdfPagesProps) {
  const frame = useRef<HTMLDivElement>(null);
  const content = useRef<HTMLDivElement>(null);
  const [opened, setOpened] = useState<OpenDocument>();
  const [zoom, setZoom] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the functions are new each time this is drawn
  useEffect(() => {
    let isOver = false;
    let loading: PDFDocumentLoadingTask | undefined;
    const BinaryDataFactory = class {
      fetch = async ({ filename }: { filename: string }) => fromBase64(await readResource(filename));
    };
    const open = async () => {
      const data = fromBase64(await readDocument());
      if (isOver) return;
      loading = getDocument({ data, BinaryDataFactory, isEvalSupported: false, verbosity: 0 });
      const pdf = await loading.promise;
      const { width, height } = (await pdf.getPage(1)).getViewport({ scale: 1 });
      setOpened({ pdf, ratio: width / height });
    };
    open().catch(() => {
      if (!isOver) onFailed();
    });
    return () => {
      isOver = true;
      loading?.destroy();
    };
  }, []);

  useEffect(() => {
    if (frame.current && content.current) return makeZoomable(frame.current, content.current, setZoom);
  }, []);

  return (
    <div ref={frame} style={frameStyle}>
      <div ref={content}>
        {opened &&
          Array.from({ length: opened.pdf.numPages }, (_, index) => (
            <PdfPage
              // biome-ignore lint/suspicious/noArrayIndexKey: pages are identified by their number
              key={index}
              pdf={opened.pdf}
              number={index + 1}
              likelyRatio={opened.ratio}
              zoom={zoom}
              onDrawn={index === 0 ? onShown : undefined}
            />
          ))}
      </div>
    </div>
  );
}

const frameStyle: CSSProperties = {
  position: "absolute",
  top: 0,
  left: 0,
  width: "100%",
  height: "100%",
  overflow: "auto",
  touchAction: "pan-x pan-y",
  background: "#F5F5F5",
};
