// Places the host views with Yoga, the layout engine of the phone; the width of texts is only estimated.

const yoga = (await import('yoga-layout')).default;

const EDGES = { Left: 0, Top: 1, Right: 2, Bottom: 3, Start: 4, End: 5, Horizontal: 6, Vertical: 7, '': 8 };
const ENUM = {
  flexDirection: { column: 0, 'column-reverse': 1, row: 2, 'row-reverse': 3 },
  justifyContent: {
    'flex-start': 0,
    center: 1,
    'flex-end': 2,
    'space-between': 3,
    'space-around': 4,
    'space-evenly': 5,
  },
  align: {
    auto: 0,
    'flex-start': 1,
    center: 2,
    'flex-end': 3,
    stretch: 4,
    baseline: 5,
    'space-between': 6,
    'space-around': 7,
    'space-evenly': 8,
  },
  flexWrap: { nowrap: 0, wrap: 1, 'wrap-reverse': 2 },
  position: { static: 0, relative: 1, absolute: 2 },
  direction: { inherit: 0, ltr: 1, rtl: 2 },
};
const config = yoga.Config.create();
config.setUseWebDefaults(false);
config.setPointScaleFactor(2.75);

const textOf = (view) => (view.name === 'RCTRawText' ? view.props.text : view.children.map(textOf).join(''));

function measureText(view) {
  const size = view.props.fontSize ?? 14;
  const line = view.props.lineHeight ?? size * 1.3;
  const widths = textOf(view)
    .split('\n')
    .map((row) => row.length * size * 0.5);
  return (width, mode) => {
    const full = Math.max(0, ...widths);
    const room = mode === 0 ? full : width;
    const rows = widths.reduce((sum, one) => sum + Math.max(1, Math.ceil(one / Math.max(1, room))), 0);
    return {
      width: mode === 1 ? width : Math.min(full, room),
      height: Math.min(rows, view.props.numberOfLines || Infinity) * line,
    };
  };
}

function build(view, patches, made, size) {
  const n = yoga.Node.create(config);
  const p = { ...view.props, ...patches.get(view.tag) };
  const set = (method, value, ...before) => {
    if (value === undefined || value === null || typeof value === 'object') return;
    if (typeof value === 'string' && !/^(auto|-?[\d.]+%?)$/.test(value)) return;
    n[method](...before, typeof value === 'string' && !/%|auto/.test(value) ? Number(value) : value);
  };
  for (const name of [
    'width',
    'height',
    'minWidth',
    'minHeight',
    'maxWidth',
    'maxHeight',
    'flexBasis',
    'flexGrow',
    'flexShrink',
    'flex',
    'aspectRatio',
  ])
    set(`set${name[0].toUpperCase()}${name.slice(1)}`, p[name]);
  for (const [edge, id] of Object.entries(EDGES)) {
    set('setMargin', p[`margin${edge}`], id);
    if (p[`padding${edge}`] !== 'auto') set('setPadding', p[`padding${edge}`], id);
    set('setBorder', p[`border${edge}Width`], id);
    if (edge && id < 6) set('setPosition', p[edge.toLowerCase()], id);
  }
  set('setPosition', p.inset, 8);
  set('setGap', p.gap, 2);
  set('setGap', p.rowGap, 1);
  set('setGap', p.columnGap, 0);
  if (p.flexDirection) n.setFlexDirection(ENUM.flexDirection[p.flexDirection]);
  if (p.justifyContent) n.setJustifyContent(ENUM.justifyContent[p.justifyContent]);
  if (p.alignItems) n.setAlignItems(ENUM.align[p.alignItems]);
  if (p.alignSelf) n.setAlignSelf(ENUM.align[p.alignSelf]);
  if (p.alignContent) n.setAlignContent(ENUM.align[p.alignContent]);
  if (p.flexWrap) n.setFlexWrap(ENUM.flexWrap[p.flexWrap]);
  if (p.position) n.setPositionType(ENUM.position[p.position]);
  if (p.display === 'none') n.setDisplay(1);
  if (p.overflow === 'hidden') n.setOverflow(1);
  if (/ScrollView$/.test(view.name)) n.setOverflow(2);
  made.push([view, n, p]);
  if (view.name === 'RCTText') n.setMeasureFunc(measureText(view));
  else if (/TextInput/.test(view.name))
    n.setMeasureFunc(() => ({ width: 100, height: (p.fontSize ?? 14) * 1.5 }));
  else
    view.children.forEach((child, i) => {
      const c = build(child, patches, made, size);
      if (child.name === 'RCTModalHostView') {
        // A window of its own, as large as the screen.
        c.setPositionType(2);
        c.setWidth(size.width);
        c.setHeight(size.height);
      }
      n.insertChild(c, i);
    });
  if (p.direction) n.setDirection?.(ENUM.direction[p.direction]);
  return n;
}

export function layOut(views, out, patches, size) {
  const made = [];
  const root = yoga.Node.create(config);
  root.setWidth(size.width);
  root.setHeight(size.height);
  views.forEach((view, i) => root.insertChild(build(view, patches, made, size), i));
  root.calculateLayout(size.width, size.height, 1);
  for (const [view, n, p] of made) {
    const box = n.getComputedLayout();
    const from = view.parent ? out.get(view.parent.tag) : { x: 0, y: 0 };
    const modal = view.parent?.name === 'RCTModalHostView';
    let [dx, dy] = [0, 0];
    for (const step of Array.isArray(p.transform) ? p.transform : []) {
      dx += typeof step.translateX === 'number' ? step.translateX : 0;
      dy += typeof step.translateY === 'number' ? step.translateY : 0;
    }
    out.set(view.tag, {
      left: box.left,
      top: box.top,
      x: (modal ? 0 : from.x) + box.left + dx,
      y: (modal ? 0 : from.y) + box.top + dy,
      width: box.width,
      height: box.height,
    });
  }
  root.freeRecursive();
}
