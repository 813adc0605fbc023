import type { Face, LivenessSample } from '../types';

const PAINT = {
  room: '#8FA9B8',
  night: '#17121F',
  skin: '#E3B08C',
  shade: '#C9906C',
  hair: '#33242B',
  shirt: '#4A4066',
};

/** A picture of what a reading says: a head that turns and blinks, or a dark room without one. */
export function drawFaces(canvas: HTMLCanvasElement, { frameW, frameH, faces }: LivenessSample): void {
  canvas.width = frameW;
  canvas.height = frameH;
  const pen = canvas.getContext('2d');
  if (!pen) return;
  pen.fillStyle = faces.length ? PAINT.room : PAINT.night;
  pen.fillRect(0, 0, frameW, frameH);
  for (const face of faces.toReversed()) drawHead(pen, face);
}

function drawHead(pen: CanvasRenderingContext2D, { x, y, w, h, yaw, leftEye }: Face): void {
  // From here on the head is 100 units wide, around 0.
  pen.setTransform(w / 100, 0, 0, w / 100, x + w / 2, y + h / 2);
  const oval = (paint: string, cx: number, cy: number, rx: number, ry: number, part = 2) => {
    pen.fillStyle = paint;
    pen.beginPath();
    pen.ellipse(cx, cy, rx, ry, 0, 0, part * Math.PI);
    pen.fill();
  };
  const turn = yaw * 0.6;
  oval(PAINT.hair, -turn / 4, -10, 59, 66);
  oval(PAINT.shirt, 0, 150, 105, 78);
  oval(PAINT.shade, 0, 66, 22, 26);
  oval(PAINT.skin, turn / 5, 4, 50, 62);
  oval(PAINT.hair, turn / 3, -48, 46, 22);
  for (const side of [-1, 1]) oval(PAINT.hair, turn + side * 19, 0, 5.5, 1 + 5 * (leftEye ?? 1));
  oval(PAINT.shade, turn * 1.25, 18, 6, 5, 1);
  oval(PAINT.hair, turn, 34, 14, 8, 1);
}
