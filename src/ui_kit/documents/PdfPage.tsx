import type { PDFDocumentProxy } from "pdfjs-dist/legacy/build/pdf.mjs";
import { type CSSProperties, type RefObject, useEffect, useRef, useState } from "react";

/** In pixels. The largest picture of a page, because phones can't draw a much larger one. */
const MOST_PIXELS = 16_000_000;

interface PdfPageProps {
  pdf: PDFDocumentProxy;
  number: number;
  /** The ratio of width to height that is used until the page has been read. */
  likelyRatio: number;
  zoom: number;
  onDrawn?: () => void;
}

/** A page of a document, which is drawn while it is near the visible part, and again after zooming. */
export function PdfPage({ pdf, number, likelyRatio, zoom, onDrawn }: PdfPageProps) {
  const box = useRef<HTMLDivElement>(null);
  const [ratio, setRatio] = useState(likelyRatio);
  const [text, setText] = useState("");
  const isNear = useIsNear(box);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a larger page needs a sharper picture
  useEffect(() => {
    let isOver = false;
    let stop = () => {};
    const draw = async (place: HTMLElement) => {
      const page = await pdf.getPage(number);
      const { width, height } = page.getViewport({ scale: 1 });
      setRatio(width / height);
      const sharpest = Math.sqrt(MOST_PIXELS / (width * height));
      const scale = Math.min((place.clientWidth / width) * devicePixelRatio, sharpest);
      const viewport = page.getViewport({ scale });
      const canvas = document.createElement("canvas");
      canvas.width = Math.floor(viewport.width);
      canvas.height = Math.floor(viewport.height);
      canvas.style.width = "100%";
      if (isOver) return;
      const drawing = page.render({ canvas, viewport });
      stop = () => drawing.cancel();
      await drawing.promise;
      // Replaces the old picture in one step, so that the page doesn't blink.
      place.replaceChildren(canvas);
      onDrawn?.();
      const { items } = await page.getTextContent();
      // Some documents contain characters that only look like the usual ones. "NFKC" replaces them for screen readers.
      setText(
        items
          .map((item) => ("str" in item ? item.str : ""))
          .join("")
          .normalize("NFKC"),
      );
    };
    // Errors are ignored. A page that can't be drawn stays white, and a cancelled drawing ends with an error too.
    if (isNear && box.current) draw(box.current).catch(() => {});
    else box.current?.replaceChildren();
    return () => {
      isOver = true;
      stop();
    };
  }, [pdf, number, isNear, zoom]);

  return <div ref={box} role="img" aria-label={text} style={{ ...pageStyle, aspectRatio: ratio }} />;
}

function useIsNear(box: RefObject<HTMLElement | null>): boolean {
  const [isNear, setIsNear] = useState(false);
  useEffect(() => {
    const observer = new IntersectionObserver(([entry]) => setIsNear(entry?.isIntersecting ?? false), {
      root: box.current?.parentElement?.parentElement,
      rootMargin: "100%",
    });
    if (box.current) observer.observe(box.current);
    return () => observer.disconnect();
  }, [box]);
  return isNear;
}

// The margin is a percentage of the width, so that it grows when the user zooms in.
const pageStyle: CSSProperties = { background: "#FFFFFF", marginBottom: "2%", overflow: "hidden" };
