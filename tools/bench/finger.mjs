// By touch, as on a phone: a mouse would hover over whatever moves under it.

/** How long a finger stays. */
const PRESS = 80;
const MIDDLE = 195;
const STEP_MS = 12;
const SETTLE_MS = 600;

const touch = (devTools, type, ...touchPoints) =>
  devTools.send('Input.dispatchTouchEvent', { type, touchPoints });

/** Where the first view of this kind on the screen is. */
export const boxOf = (page, testID) =>
  page.evaluate((id) => {
    const boxes = [...document.querySelectorAll(`[data-testid="${id}"]`)].map((view) =>
      view.getBoundingClientRect(),
    );
    return boxes.find((box) => box.height && box.y >= 0).toJSON();
  }, testID);

export async function tap({ page, devTools }, testID) {
  const { x, y, width, height } = await boxOf(page, testID);
  const point = { x: x + width / 2, y: y + height / 2 };
  await touch(devTools, 'touchStart', point);
  await page.waitForTimeout(PRESS);
  await touch(devTools, 'touchEnd');
}

/** A quick stroke between two heights that ends while the finger still moves, and a moment for the list to run. */
export async function fling({ page, devTools }, from, to) {
  await touch(devTools, 'touchStart', { x: MIDDLE, y: from });
  for (let step = 1; step <= 8; step++) {
    void touch(devTools, 'touchMove', { x: MIDDLE, y: from + ((to - from) * step) / 8 });
    await page.waitForTimeout(STEP_MS);
  }
  await touch(devTools, 'touchEnd');
  await page.waitForTimeout(SETTLE_MS);
}

export async function repeat(times, act) {
  for (let n = 0; n < times; n++) await act();
}
