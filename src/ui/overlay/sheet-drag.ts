/** A sheet dragged up follows the finger at this fraction of its travel. */
export const LIFT = 1 / 2.5;

interface DragStep {
  /** The touch began on a scroll view inside the sheet. */
  onScroller: boolean;
  /** Travel of the finger, downwards. */
  translationY: number;
  /** How far that scroll view is scrolled. */
  scrollY: number;
  /** The part of the travel that belongs to the scroll view. */
  anchor: number;
  /** How far the sheet is pulled down. */
  drag: number;
}

export function sheetDragStep({ onScroller, translationY, scrollY, anchor, drag }: DragStep) {
  'worklet';
  if (!onScroller) return { drag: translationY > 0 ? translationY : translationY * LIFT, anchor };
  if (scrollY > 0.5 && drag <= 0) return { drag: 0, anchor: translationY };
  return { drag: Math.max(0, translationY - anchor), anchor };
}

interface Release {
  drag: number;
  /** Of the sheet. */
  height: number;
  /** In points a second, downwards. */
  velocityY: number;
  onScroller: boolean;
}

export function sheetShouldClose({ drag, height, velocityY, onScroller }: Release): boolean {
  'worklet';
  if (drag > height * 0.25) return true;
  // A flick on a list that didn't move the sheet was meant for the list.
  return velocityY > 900 && (!onScroller || drag > 0);
}
