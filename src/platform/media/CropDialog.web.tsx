/*
 * Lets a picture be cropped in a full-screen dialog and answers with a file, or with nothing.
 * cropPicture gives the file an object address and renders Editor into a React root of its own.
 * Editor holds the cut in its state, and moved works out the next cut while the frame or a handle
 * is dragged. The buttons, the back key, the dialog's cancel and a sign-out go through end, which
 * cleans up before it settles the promise. A cut is kept in parts from 0 to 1, so it doesn't
 * depend on the size on screen until cutOut turns it into the file's own pixels.
 */
import { useState, type CSSProperties, type PointerEvent } from 'react';
import { createRoot } from 'react-dom/client';
import { clamp } from '@/domain/numbers';
import { useBackKey } from '@/platform/input/backKey';
import { onSignedOut } from '@/platform/storage/onSignedOut';

/** In parts of the picture's width and height. */
interface Cut {
  left: number;
  top: number;
  right: number;
  bottom: number;
}

const whole: Cut = { left: 0, top: 0, right: 1, bottom: 1 };
/**
 * A tenth of the picture's width or height: a dragged edge stops this far from the opposite one,
 * so a cut can't become empty or turn inside out.
 */
const smallest = 0.1;

/** The edges that each handle moves; the middle moves them all. */
const handles: (keyof Cut)[][] = [
  ['left', 'top'],
  ['right', 'top'],
  ['left', 'bottom'],
  ['right', 'bottom'],
];

/**
 * Gives the cut after a drag by x and y, both in parts of the picture. Without edges the whole
 * frame moves: the shift itself is limited, so the frame keeps its size at the border. With left
 * 0.2 and right 0.5, a drag of 0.7 is held to 0.5 and gives 0.7 and 1.
 */
function moved(cut: Cut, edges: (keyof Cut)[], x: number, y: number): Cut {
  if (!edges.length) {
    const right = clamp(x, -cut.left, 1 - cut.right);
    const down = clamp(y, -cut.top, 1 - cut.bottom);
    return { left: cut.left + right, right: cut.right + right, top: cut.top + down, bottom: cut.bottom + down };
  }
  const next = { ...cut };
  // Each edge is held between the picture's border and the opposite edge. With right at 0.5, the
  // left one stops at 0.4.
  if (edges.includes('left')) next.left = clamp(cut.left + x, 0, cut.right - smallest);
  if (edges.includes('right')) next.right = clamp(cut.right + x, cut.left + smallest, 1);
  if (edges.includes('top')) next.top = clamp(cut.top + y, 0, cut.bottom - smallest);
  if (edges.includes('bottom')) next.bottom = clamp(cut.bottom + y, cut.top + smallest, 1);
  return next;
}

function Editor({ address, onEnd }: { address: string; onEnd: (cut?: Cut) => void }) {
  const [cut, setCut] = useState(whole);
  const [isUnknown, setUnknown] = useState(false);
  useBackKey(() => {
    onEnd();
    return true;
  });

  // Makes the press handler for a set of edges. Distances are measured from the point of the press
  // and applied to the cut of that moment, which the closure keeps through later renders. Over a
  // picture 400 wide, 100 pixels to the right are 0.25.
  const drag = (edges: (keyof Cut)[]) => (event: PointerEvent<HTMLElement>) => {
    // The handles lie inside the frame, whose own handler would otherwise take the same press and
    // move the whole cut.
    event.stopPropagation();
    const target = event.currentTarget;
    const { width, height } = target.closest('[data-picture]')!.getBoundingClientRect();
    const { clientX, clientY } = event;
    // Keeps the moves coming to this element when the pointer leaves it, as it easily does with a
    // small handle.
    target.setPointerCapture(event.pointerId);
    target.onpointermove = (move) =>
      setCut(moved(cut, edges, (move.clientX - clientX) / width, (move.clientY - clientY) / height));
    target.onpointerup = target.onpointercancel = () => (target.onpointermove = null);
  };

  const frame: CSSProperties = {
    left: `${cut.left * 100}%`,
    top: `${cut.top * 100}%`,
    width: `${(cut.right - cut.left) * 100}%`,
    height: `${(cut.bottom - cut.top) * 100}%`,
  };
  return (
    <>
      <div style={styles.stage}>
        {isUnknown ? (
          <span style={styles.unknown}>无法打开这张图片，请选择其他图片</span>
        ) : (
          <div data-picture style={styles.picture}>
            <img
              src={address}
              alt="要裁剪的图片"
              draggable={false}
              style={styles.image}
              onError={() => setUnknown(true)}
            />
            <div style={{ ...styles.frame, ...frame }} onPointerDown={drag([])}>
              {handles.map((edges) => (
                <span
                  key={edges.join()}
                  style={{ ...styles.handle, [edges[0]!]: -16, [edges[1]!]: -16 }}
                  onPointerDown={drag(edges)}
                >
                  <span style={styles.dot} />
                </span>
              ))}
            </div>
          </div>
        )}
      </div>
      <div style={styles.buttons}>
        <button type="button" style={styles.button} onClick={() => onEnd()}>
          取消
        </button>
        {!isUnknown && (
          <button type="button" style={{ ...styles.button, ...styles.submit }} onClick={() => onEnd(cut)}>
            完成
          </button>
        )}
      </div>
    </>
  );
}

/**
 * Draws the picture shifted left and up by the cut's corner onto a canvas as large as the cut, so
 * that what lies outside falls off. A cut from 0.25 to 0.75 of a picture 2000 wide gives a canvas
 * 1000 wide and a shift of -500.
 */
async function cutOut(file: File, cut: Cut): Promise<File> {
  const picture = await createImageBitmap(file);
  const width = (cut.right - cut.left) * picture.width;
  const height = (cut.bottom - cut.top) * picture.height;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.drawImage(picture, -cut.left * picture.width, -cut.top * picture.height);
  // PNG stays PNG and so keeps its transparency; other kinds become JPEG, to which alone the 0.92
  // applies.
  const type = file.type === 'image/png' ? 'image/png' : 'image/jpeg';
  const blob = await new Promise<Blob | null>((take) => canvas.toBlob(take, type, 0.92));
  return new File([blob!], file.name, { type });
}

/** Lets the user choose the part of a picture to keep; nothing when the user leaves. */
export function cropPicture(file: File): Promise<File | undefined> {
  const dialog = document.createElement('dialog');
  Object.assign(dialog.style, styles.dialog);
  const root = createRoot(dialog);
  const address = URL.createObjectURL(file);
  return new Promise((answer, fail) => {
    // A picture of the user's doesn't outlive the login.
    const stop = onSignedOut(() => end());
    // Called without a cut when the user leaves. The object address can be given back before the
    // cutting, since cutOut reads the file itself.
    function end(cut?: Cut) {
      stop();
      root.unmount();
      dialog.remove();
      URL.revokeObjectURL(address);
      // An untouched frame gives back the very same file, so nothing is encoded again or loses
      // quality.
      if (!cut) answer(undefined);
      else if (Object.entries(whole).every(([edge, place]) => cut[edge as keyof Cut] === place)) answer(file);
      else cutOut(file, cut).then(answer, fail);
    }
    dialog.oncancel = () => end();
    root.render(<Editor address={address} onEnd={end} />);
    // The dialog has to be in the document first, or showModal throws.
    document.body.append(dialog);
    dialog.showModal();
  });
}

/**
 * The frame's huge shadow darkens all around the cut, and the zIndex of the buttons keeps them
 * above it.
 */
const styles = {
  dialog: {
    width: '100vw',
    height: '100dvh',
    maxWidth: 'none',
    maxHeight: 'none',
    margin: '0',
    padding: '0',
    border: '0',
    display: 'flex',
    flexDirection: 'column',
    background: '#000000',
  },
  stage: { flex: 1, minHeight: 0, display: 'flex', alignItems: 'center', justifyContent: 'center', padding: 24 },
  picture: { position: 'relative', maxWidth: '100%', maxHeight: '100%', display: 'flex', touchAction: 'none' },
  image: { maxWidth: '100%', maxHeight: 'calc(100dvh - 120px)', objectFit: 'contain', userSelect: 'none' },
  unknown: { color: '#FFFFFF' },
  frame: {
    position: 'absolute',
    boxSizing: 'border-box',
    border: '1px solid #FFFFFF',
    boxShadow: '0 0 0 100vmax rgba(0,0,0,0.55)',
    cursor: 'move',
  },
  handle: { position: 'absolute', width: 32, height: 32, display: 'grid', placeItems: 'center' },
  dot: { width: 14, height: 14, borderRadius: 7, background: '#0096FF', border: '2px solid #FFFFFF' },
  buttons: {
    display: 'flex',
    justifyContent: 'space-between',
    padding: '12px 20px 20px',
    zIndex: 1,
    background: '#000000',
  },
  button: {
    height: 40,
    minWidth: 88,
    border: 0,
    borderRadius: 20,
    fontSize: 16,
    color: '#FFFFFF',
    background: '#333333',
  },
  submit: { background: '#0096FF' },
} satisfies Record<string, CSSProperties>;
