/**
 * Of the frames in which something scrolled while `act` went on, the share in which the screen stood still. Scrolling
 * runs beside the script in a browser as on a phone, and so goes on while the script is late.
 */
export async function stoodStill(devTools, act) {
  const frames = new Map();
  function collect({ value }) {
    for (const { args } of value) {
      const { frame_sequence: frame, state, scroll_state: scroll } = args?.frame_reporter ?? {};
      if (state) frames.set(frame, `${frames.get(frame) ?? ''} ${state} ${scroll}`);
    }
  }
  devTools.on('Tracing.dataCollected', collect);
  await devTools.send('Tracing.start', {
    traceConfig: {
      includedCategories: ['disabled-by-default-devtools.timeline.frame'],
      // Or all the usual ones would be traced too, which slows the page.
      excludedCategories: ['*'],
    },
  });
  await act();
  const complete = new Promise((resolve) => devTools.once('Tracing.tracingComplete', resolve));
  await devTools.send('Tracing.end');
  await complete;
  devTools.off('Tracing.dataCollected', collect);

  const scrolling = [...frames.values()].filter((told) => /SCROLL_(MAIN|COMPOSITOR)/.test(told));
  const dropped = scrolling.filter((told) => /DROPPED/.test(told) && !/PRESENTED/.test(told));
  return dropped.length / scrolling.length;
}
