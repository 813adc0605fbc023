// The native half of React Native's renderer: keeps the tree of host views, lays it out and hands in touches.
(function views(node, phone) {
  const bound = new WeakMap();
  const current = new Map(); // tag → the view as last drawn
  const patches = new Map(); // tag → props set by animations
  const layouts = new Map();
  const roots = new Map();
  let handle = () => {};
  let priority = 1;

  const wrap = (view) => {
    const object = {};
    bound.set(object, view);
    return object;
  };
  const viewOf = (object) => (object && typeof object === 'object' ? bound.get(object) : undefined);
  const merged = (old, next) => {
    const props = { ...old, ...next };
    for (const key of Object.keys(props))
      if (props[key] === null || props[key] === undefined) delete props[key];
    return props;
  };
  const make = (from, changes) => wrap({ ...from, children: [...from.children], ...changes });

  const manager = {
    createNode(tag, name, root, props, instance) {
      phone.checkView(name, props);
      return wrap({ tag, name, root, props: merged({}, props), instance, children: [] });
    },
    cloneNode: (old) => make(viewOf(old), {}),
    cloneNodeWithNewChildren: (old, children) =>
      make(viewOf(old), { children: (children ?? []).map(viewOf) }),
    cloneNodeWithNewProps(old, props) {
      const view = viewOf(old);
      phone.checkView(view.name, props);
      return make(view, { props: merged(view.props, props) });
    },
    cloneNodeWithNewChildrenAndProps(old, a, b) {
      const view = viewOf(old);
      const [children, props] = b === undefined ? [[], a] : [a, b];
      phone.checkView(view.name, props);
      return make(view, { props: merged(view.props, props), children: children.map(viewOf) });
    },
    createChildSet: () => [],
    appendChild(parent, child) {
      viewOf(parent).children.push(viewOf(child));
      return parent;
    },
    appendChildToSet: (set, child) => void set.push(child),
    completeRoot(root, set) {
      roots.set(root, set.map(viewOf));
      current.clear();
      const visit = (view, parent) => {
        current.set(view.tag, view);
        view.parent = parent;
        view.children.forEach((child) => visit(child, view));
      };
      for (const list of roots.values()) list.forEach((view) => visit(view, null));
      layOutSoon();
    },
    registerEventHandler: (fn) => void (handle = fn),
    measure: (ref, fn) => void node.later(() => fn(...box(ref, 'measure'))),
    measureInWindow: (ref, fn) => void node.later(() => fn(...box(ref, 'window'))),
    measureLayout(ref, relative, _fail, fn) {
      const [a, b] = [placeOf(viewOf(ref).tag), placeOf(viewOf(relative).tag)];
      node.later(() => fn(a.x - b.x, a.y - b.y, a.width, a.height));
    },
    configureNextLayoutAnimation() {},
    sendAccessibilityEvent() {},
    findShadowNodeByTag_DEPRECATED: (tag) => current.get(tag) && wrap(current.get(tag)),
    setNativeProps: (ref, props) => patch(viewOf(ref).tag, props),
    dispatchCommand: (ref, name, args) => command(viewOf(ref).tag, name, args),
    findNodeAtPoint() {},
    compareDocumentPosition: () => 0,
    getBoundingClientRect(ref) {
      const { x, y, width, height } = placeOf(viewOf(ref).tag);
      return [x, y, width, height];
    },
    setIsJSResponder() {},
    unstable_DefaultEventPriority: 16,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 4,
    unstable_IdleEventPriority: 268435456,
    unstable_getCurrentEventPriority: () => priority,
  };

  function box(ref, kind) {
    const { x, y, width, height } = placeOf(viewOf(ref)?.tag);
    return kind === 'measure' ? [0, 0, width, height, x, y] : [x, y, width, height];
  }
  function placeOf(tag) {
    return layouts.get(tag) ?? { x: 0, y: 0, width: 0, height: 0 };
  }
  function patch(tag, props) {
    patches.set(tag, { ...patches.get(tag), ...props });
  }
  function command(tag, name, args) {
    const view = current.get(tag);
    if (!view) return;
    phone.say('command', `${view.name} ${name} ${JSON.stringify(args)}`);
    if (name === 'focus') emit(tag, 'topFocus', { target: tag });
    if (name === 'blur') emit(tag, 'topBlur', { target: tag });
    if (name === 'scrollTo') scrolls.push({ tag, x: args[0], y: args[1] });
    if (name === 'scrollToEnd') scrolls.push({ tag, x: Infinity, y: Infinity });
    if (scrolls.length) layOutSoon();
  }

  const offsets = new Map(); // tag → how far a scroll view is scrolled
  const scrolls = [];
  let anchors = []; // the scroll views that keep their place, with the rows that were last mounted
  const offsetOf = (tag) => offsets.get(tag) ?? { x: 0, y: 0 };
  const contentOf = (tag) => current.get(tag)?.children[0];

  function scrollTo(tag, x, y) {
    const [frame, content] = [placeOf(tag), placeOf(contentOf(tag)?.tag)];
    const within = (value, room) => Math.min(Math.max(0, value), Math.max(0, room));
    offsets.set(tag, {
      x: within(x, content.width - frame.width),
      y: within(y, content.height - frame.height),
    });
  }

  /** Android's order: it notes a row of each list that keeps its place, does the scrolls asked for, mounts, and
      then moves the list by what the noted row has moved. */
  function mount(place) {
    const before = new Map(offsets);
    const noted = anchors.flatMap(({ tag, rows }) => {
      const row = rows.find((one) => placeOf(one).top + placeOf(one).height > offsetOf(tag).y) ?? rows.at(-1);
      return row ? [{ tag, row, top: placeOf(row).top }] : [];
    });
    for (const { tag, x, y } of scrolls.splice(0)) scrollTo(tag, x, y);
    place();
    for (const { tag, row, top } of noted) {
      const { x, y } = offsetOf(tag);
      if (current.get(tag)?.props.maintainVisibleContentPosition && layouts.has(row))
        scrollTo(tag, x, y + placeOf(row).top - top);
    }
    anchors = phone
      .all((view) => view.props.maintainVisibleContentPosition)
      .map(({ tag }) => ({ tag, rows: contentOf(tag)?.children.map((row) => row.tag) ?? [] }));
    for (const [tag, { x, y }] of offsets) {
      if (!current.has(tag)) offsets.delete(tag);
      else scrollTo(tag, x, y);
    }
    for (const [tag, { x, y }] of offsets) {
      const old = before.get(tag) ?? { x: 0, y: 0 };
      if (old.x !== x || old.y !== y) tellScroll(tag);
    }
  }

  function tellScroll(tag) {
    const size = ({ width, height }) => ({ width, height });
    emit(tag, 'topScroll', {
      contentOffset: offsetOf(tag),
      contentSize: size(placeOf(contentOf(tag)?.tag)),
      layoutMeasurement: size(placeOf(tag)),
    });
  }

  let waiting = false;
  function layOutSoon() {
    if (waiting) return;
    waiting = true;
    node.later(() => {
      waiting = false;
      const before = new Map(layouts);
      mount(() => {
        layouts.clear();
        for (const list of roots.values()) node.layOut(list, layouts, patches);
      });
      for (const [tag, view] of [...current]) {
        const now = placeOf(tag);
        const old = before.get(tag);
        const same = old && ['left', 'top', 'width', 'height'].every((key) => old[key] === now[key]);
        if (view.props.onLayout && !same)
          emit(tag, 'topLayout', {
            layout: { x: now.left, y: now.top, width: now.width, height: now.height },
          });
        if (!old) phone.drawn(tag, view);
      }
    });
  }

  function emit(tag, type, event = {}, kind = 16) {
    const view = current.get(tag);
    if (!view) return false;
    priority = kind;
    phone.guarded(() => handle(view.instance, type, { target: tag, ...event }));
    phone.uiEvent?.(tag, type.replace(/^top/, 'on'), event);
    priority = 16;
    return true;
  }

  /** A modal's window lies over the whole app, also over what hides its parents, until its place is clipped away. */
  function topWindow() {
    const clipped = ({ parent }) => {
      const place = layouts.get(parent.tag);
      return parent.props.removeClippedSubviews && place && !(place.width && place.height);
    };
    return phone.all((one) => one.name === 'RCTModalHostView' && !clipped(one)).at(-1);
  }

  /** The view a finger at that point would touch. */
  function hit(x, y) {
    const find = (view) => {
      const props = { ...view.props, ...patches.get(view.tag) };
      const events = props.pointerEvents ?? 'auto';
      if (events === 'none' || props.display === 'none') return null;
      const { x: left, y: top, width, height } = placeOf(view.tag);
      const slop = props.hitSlop ?? {};
      const side = (name) => (typeof slop === 'number' ? slop : (slop[name] ?? 0));
      const inside =
        x >= left - side('left') &&
        x < left + width + side('right') &&
        y >= top - side('top') &&
        y < top + height + side('bottom');
      if (!inside && (props.overflow === 'hidden' || props.overflow === 'scroll' || /Scroll/.test(view.name)))
        return null;
      if (events !== 'box-only') {
        const order = view.children.map((child, i) => [child, child.props.zIndex ?? 0, i]);
        order.sort((a, b) => b[1] - a[1] || b[2] - a[2]);
        for (const [child] of order) {
          if (/RawText|VirtualText/.test(child.name)) continue;
          const found = find(child);
          if (found) return found;
        }
      }
      return inside && events !== 'box-none' ? view : null;
    };
    for (const list of [...roots.values()].reverse())
      for (const view of [...list].reverse()) {
        const found = find(topWindow() ?? view);
        if (found) return found;
      }
    return null;
  }

  function touch(x, y, tag) {
    const at = () => ({
      identifier: 0,
      target: tag,
      pageX: x,
      pageY: y,
      locationX: 5,
      locationY: 5,
      timestamp: node.now(),
      force: 1,
    });
    const start = at();
    emit(tag, 'topTouchStart', { ...start, touches: [start], changedTouches: [start] }, 1);
    const lift = () => {
      const end = at();
      emit(tag, 'topTouchEnd', { ...end, touches: [], changedTouches: [end] }, 1);
    };
    lift.move = (dx, dy) => {
      x += dx;
      y += dy;
      const now = at();
      emit(tag, 'topTouchMove', { ...now, touches: [now], changedTouches: [now] }, 1);
    };
    return lift;
  }

  return {
    manager,
    viewOf,
    bindView: (object, view) => (bound.set(object, view), object),
    current,
    patches,
    placeOf,
    patch,
    command,
    emit,
    hit,
    offsetOf,
    /** A finger has moved the list. */
    scroll(tag, y) {
      scrolls.push({ tag, x: 0, y });
      layOutSoon();
    },
    topWindow,
    touch,
    /** Takes in where animations have moved the views. */
    layOutSoon,
    roots,
  };
});
