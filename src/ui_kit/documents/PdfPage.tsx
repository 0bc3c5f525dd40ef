import type { PDFDocumentProxy } from "pdfjs-dist/legacy/build/pdf.mjs";
import { type CSSProperties, type RefObject, useEffect, useRef, useState } from "react";

/** Phones refuse to draw larger pictures. */
const MOST_PIXELS = 16_000_000;

interface PdfPageProps {
  pdf: PDFDocumentProxy;
  number: number;
  /** Width to height, until the page tells its own. */
  likelyRatio: number;
  zoom: number;
  onDrawn?: () => void;
}

/** One page of a document, drawn while it is near the part in view, and as sharp as it is large. */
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
      // In one step, so that a sharper picture takes the place of the last without a blink.
      place.replaceChildren(canvas);
      onDrawn?.();
      const { items } = await page.getTextContent();
      // Documents may name characters by their look-alikes.
      setText(
        items
          .map((item) => ("str" in item ? item.str : ""))
          .join("")
          .normalize("NFKC"),
      );
    };
    // A page that can't be drawn stays white; one that was left in the middle of it fails too.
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

// All lengths are parts of the width, so that everything grows alike.
const pageStyle: CSSProperties = { background: "#FFFFFF", marginBottom: "2%", overflow: "hidden" };
