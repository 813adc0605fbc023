export const CHIP_GAP = 6;
const LINES = 2;

function linesOf(widths: number[], rowWidth: number): number {
  let lines = 0;
  let taken = Infinity;
  for (const width of widths) {
    taken += CHIP_GAP + width;
    if (taken > rowWidth) {
      lines++;
      taken = width;
    }
  }
  return lines;
}

/** How many of the chips fit into two lines, with room for the "more" label where some are left out. */
export function fitInLines(widths: number[], rowWidth: number, moreWidth: number): number {
  if (linesOf(widths, rowWidth) <= LINES) return widths.length;
  let count = widths.length - 1;
  while (count > 0 && linesOf([...widths.slice(0, count), moreWidth], rowWidth) > LINES) count--;
  return count;
}
