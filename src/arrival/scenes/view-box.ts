const SCENE = { width: 300, height: 200 } as const;
/** However tall the box, both balconies stay in sight. */
const LEAST_WIDTH = 220;

/** The part of the drawing that fills a box of this size: its foot and its middle keep their place. */
export function sceneViewBox(width: number, height: number) {
  const cover = Math.max(width / SCENE.width, height / SCENE.height);
  const scale = Math.min(cover, width / LEAST_WIDTH);
  const seen = { width: width / scale, height: height / scale };
  return { left: (SCENE.width - seen.width) / 2, top: SCENE.height - seen.height, ...seen };
}
