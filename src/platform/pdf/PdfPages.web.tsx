import type { PDFDocumentProxy, RenderTask } from 'pdfjs-dist';
import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState, type RefObject } from 'react';
import { clamp } from '@/domain/numbers';

interface PdfPagesProps {
  /** A web, blob or data address. */
  source: string;
  /** The first page is drawn. */
  onLoadComplete?: () => void;
  onError?: () => void;
}

const gap = 8;
const largestZoom = 4;
/** A page is drawn anew this long after the last change of its size. */
const settlingTime = 150;
/** An iPhone's browser draws nothing at all on a larger canvas. */
const mostDots = 4096 * 4096;

/** The pages of a PDF below each other; two fingers, or the wheel with Ctrl, zoom them. */
export function PdfPages({ source, onLoadComplete, onError }: PdfPagesProps) {
  const [pdf, setPdf] = useState<PDFDocumentProxy>();
  const [ratio, setRatio] = useState(Math.SQRT2);

  const tellFailure = useEffectEvent(() => onError?.());
  // The former document stays until the next one is there.
  useEffect(() => {
    let isLatest = true;
    async function open() {
      const { openPdf } = await import('./pdf.web');
      const next = await openPdf(source);
      const { width, height } = (await next.getPage(1)).getViewport({ scale: 1 });
      if (!isLatest) return void next.destroy();
      setRatio(height / width);
      setPdf(next);
    }
    open().catch((failure: Error) => {
      console.warn(failure.message);
      if (isLatest) tellFailure();
    });
    return () => void (isLatest = false);
  }, [source]);
  useEffect(() => () => void pdf?.destroy(), [pdf]);

  const told = useRef<PDFDocumentProxy>(undefined);
  function tellOnce() {
    if (told.current === pdf) return;
    told.current = pdf;
    onLoadComplete?.();
  }

  const { frame, zoom } = useZoom();
  const width = zoom * useWidth(frame);
  return (
    <div ref={frame} data-frame style={{ width: '100%', height: '100%', overflow: 'auto', touchAction: 'pan-x pan-y' }}>
      <div style={{ width: `${zoom * 100}%` }}>
        {pdf &&
          Array.from({ length: pdf.numPages }, (_, i) => (
            <Page
              key={`${pdf.fingerprints[0]}_${i}`}
              pdf={pdf}
              number={i + 1}
              ratio={ratio}
              width={width}
              onDrawn={i === 0 ? tellOnce : undefined}
            />
          ))}
      </div>
    </div>
  );
}

interface PageProps {
  pdf: PDFDocumentProxy;
  number: number;
  ratio: number;
  /** It is drawn for. */
  width: number;
  onDrawn?: () => void;
}

function Page({ pdf, number, ratio, width, onDrawn }: PageProps) {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [isNear, setIsNear] = useState(false);
  const tell = useEffectEvent(() => onDrawn?.());

  useEffect(() => {
    const target = canvas.current!;
    const root = target.closest('[data-frame]');
    const observer = new IntersectionObserver(([entry]) => setIsNear(entry!.isIntersecting), {
      root,
      rootMargin: '50%',
    });
    observer.observe(target);
    return () => observer.disconnect();
  }, []);

  useEffect(() => {
    const target = canvas.current!;
    if (!isNear) {
      // Gives back the memory of pages out of sight.
      target.width = target.height = 0;
      return;
    }
    let task: RenderTask | undefined;
    // A page that can't be drawn stays blank, and so does one whose drawing was called off.
    const timer = setTimeout(() => draw().then(tell, tell), target.width ? settlingTime : 0);
    async function draw() {
      const page = await pdf.getPage(number);
      const natural = page.getViewport({ scale: 1 });
      const largest = Math.sqrt(mostDots / (natural.width * natural.height));
      const viewport = page.getViewport({ scale: Math.min((width * devicePixelRatio) / natural.width, largest) });
      // Drawn beside the old picture, which stays until the new one is complete.
      const fresh = Object.assign(document.createElement('canvas'), { width: viewport.width, height: viewport.height });
      task = page.render({ canvas: fresh, viewport });
      await task.promise;
      target.width = fresh.width;
      target.height = fresh.height;
      target.getContext('2d')!.drawImage(fresh, 0, 0);
      target.style.aspectRatio = `${fresh.width} / ${fresh.height}`;
    }
    return () => {
      clearTimeout(timer);
      task?.cancel();
    };
  }, [isNear, number, pdf, width]);

  return (
    <canvas
      ref={canvas}
      role="img"
      aria-label={`第${number}页`}
      style={{ display: 'block', width: '100%', aspectRatio: `1 / ${ratio}`, marginBottom: gap, background: '#FFFFFF' }}
    />
  );
}

/** The width that the content of a frame has, also after the phone is turned or the window resized. */
function useWidth(frame: RefObject<HTMLElement | null>) {
  const [width, setWidth] = useState(0);
  useEffect(() => {
    const view = frame.current!;
    const observer = new ResizeObserver(() => setWidth(view.clientWidth));
    observer.observe(view);
    return () => observer.disconnect();
  }, [frame]);
  return width;
}

/** Zooms the content of a scrolling frame around the fingers or the pointer. */
function useZoom() {
  const frame = useRef<HTMLDivElement>(null);
  const [zoom, setZoom] = useState(1);
  const latest = useRef({ zoom: 1, x: 0, y: 0 });

  useEffect(() => {
    const view = frame.current!;
    let distance = 0;
    function change(factor: number, clientX: number, clientY: number) {
      const { left, top } = view.getBoundingClientRect();
      const next = clamp(latest.current.zoom * factor, 1, largestZoom);
      latest.current = { zoom: next, x: clientX - left, y: clientY - top };
      setZoom(next);
    }
    function pinch(event: TouchEvent) {
      const [one, other] = event.touches;
      if (!one || !other) return void (distance = 0);
      event.preventDefault();
      const now = Math.hypot(one.clientX - other.clientX, one.clientY - other.clientY);
      if (distance) change(now / distance, (one.clientX + other.clientX) / 2, (one.clientY + other.clientY) / 2);
      distance = now;
    }
    function turn(event: WheelEvent) {
      if (!event.ctrlKey) return;
      event.preventDefault();
      change(Math.exp(-event.deltaY / 200), event.clientX, event.clientY);
    }
    const end = () => void (distance = 0);
    view.addEventListener('touchmove', pinch, { passive: false });
    view.addEventListener('touchend', end);
    view.addEventListener('wheel', turn, { passive: false });
    return () => {
      view.removeEventListener('touchmove', pinch);
      view.removeEventListener('touchend', end);
      view.removeEventListener('wheel', turn);
    };
  }, []);

  const shown = useRef(1);
  useLayoutEffect(() => {
    const view = frame.current!;
    const { x, y } = latest.current;
    const growth = zoom / shown.current;
    shown.current = zoom;
    view.scrollLeft = (view.scrollLeft + x) * growth - x;
    view.scrollTop = (view.scrollTop + y) * growth - y;
  }, [zoom]);
  return { frame, zoom };
}
