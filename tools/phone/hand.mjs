// What a journey can do with the phone: look, touch, type, and play the system's part.
import { unheard } from './unheard.mjs';

export function handOn(phone, native, rn, code) {
  const { fault } = phone;
  const text = (view) => (view.name === 'RCTRawText' ? view.props.text : view.children.map(text).join(''));
  const parents = (view) => {
    const list = [];
    for (let up = phone.views.current.get(view.tag); up; up = up.parent) list.push(up);
    return list;
  };
  let typed = 0;
  const wait = (ms) => new Promise((done) => setTimeout(done, ms));
  return {
    phone,
    native,
    wait,
    rn,
    text,
    find: (id) => phone.all((view) => view.props.testID === id && view.name !== 'RCTRawText')[0],
    /** One of the bundle's modules, by its path; development bundles only. */
    module(path) {
      const end = code.indexOf(`],"${path}")`);
      const [, id] = /\},(\d+),\[[^\]]*$/.exec(code.slice(Math.max(0, end - 5000), end)) ?? [];
      if (!id) throw new Error(`No module ${path}`);
      return rn.global.__r(Number(id));
    },
    /** A link that the system hands to the running app. */
    open(url) {
      native.emit('url', rn.record({ url }));
      native.expoModules.ExpoLinking.emit('onURLReceived', rn.record({ url }));
    },
    async until(what, test, ms = 60_000) {
      for (const end = Date.now() + ms; Date.now() < end; await wait(30)) {
        const found = test();
        if (found) return found;
      }
      throw new Error(`${what} never came; on screen:\n${this.texts().join(' | ')}`);
    },
    see(id) {
      return this.until(`"${id}"`, () => this.find(id));
    },
    gone(id) {
      return this.until(`the end of "${id}"`, () => !this.find(id));
    },
    /** The text that matches. */
    read(pattern) {
      return this.until(
        pattern,
        () => phone.all((view) => view.name === 'RCTText' && pattern.test(text(view)))[0],
      );
    },
    /** Android reads a live region that changes, and not one that comes: the text has to become one. */
    async hear(pattern) {
      const live = () =>
        phone.all((view) => view.props.accessibilityLiveRegion && pattern.test(text(view)))[0]?.props
          .accessibilityLiveRegion;
      if ((await this.until(pattern, live)) !== 'none') throw new Error(`${pattern} isn't read out`);
      await this.until(`the reading of ${pattern}`, () => live() === 'polite');
    },
    button(name) {
      const named = (view) => view.props.accessibilityRole === 'button' && text(view).trim() === name;
      return this.until(name, () => phone.all(named)[0]);
    },
    /** Pushes a screen. */
    go(path) {
      phone.guarded(() => this.module('node_modules/expo-router/build/imperative-api.js').router.push(path));
    },
    /** Where a finger would meet the view, once that rests, is enabled and lies under nothing. */
    async still(what, at) {
      const seen = typeof what === 'string' ? await this.see(what) : what;
      const look = () => {
        const view = (typeof what === 'string' && this.find(what)) || seen;
        const { x, y, width, height } = phone.views.placeOf(view.tag);
        const [px, py] = at ? [x + at[0], y + at[1]] : [x + width / 2, y + height / 2];
        const top = phone.views.hit(px, py);
        const on = top && parents(top).some((one) => one.tag === view.tag);
        const scroller = parents(view).find((one) => /ScrollView$/.test(one.name));
        const frame = scroller && phone.views.placeOf(scroller.tag);
        // What a scroll view holds out of sight counts as scrolled to.
        const covered = !on && (!frame || (py >= frame.y && py < frame.y + frame.height));
        return { view, px, py, top, on, covered, disabled: !!view.props.accessibilityState?.disabled };
      };
      const began = Date.now();
      for (let now = look(); ;) {
        const before = now;
        phone.views.layOutSoon();
        await wait(50);
        now = look();
        const waited = Date.now() - began;
        const ready = !now.covered && !now.disabled;
        // Some views never rest.
        const rests = now.px === before.px && now.py === before.py && !phone.drawing();
        if ((ready && (rests || waited > 3_000)) || waited > 20_000) return now;
      }
    },
    /** A finger on the middle of the view, or `at` a point of it; what lies over it takes the touch and is a fault. */
    async press(what, { at, hold = 60 } = {}) {
      const { view, px, py, top, on, covered, disabled } = await this.still(what, at);
      const name = `"${view.props.testID ?? text(view)}"`;
      if (covered) fault('covered', { message: `${name} lies under ${top?.props.testID ?? top?.name}` });
      if (disabled) fault('disabled', { message: `${name} takes no touch` });
      for (const message of unheard(phone, text)) fault('screen reader', { message });
      const lift = phone.views.touch(px, py, on ? top.tag : view.tag);
      await wait(hold);
      lift();
      await wait(30);
    },
    /** Android gives the back button to the window in front: while a modal is open, the app's own hears nothing. */
    back() {
      if (phone.views.topWindow()) this.modalBack();
      else native.emit('hardwareBackPress');
    },
    /** The same where a modal window must be open. */
    modalBack() {
      const modal = phone.views.topWindow();
      if (!modal) throw new Error('No modal window');
      phone.views.emit(modal.tag, 'topRequestClose', {}, 1);
    },
    keyboard(height) {
      for (const when of ['Will', 'Did'])
        native.emit(
          `KeyboardController::keyboard${when}${height ? 'Show' : 'Hide'}`,
          rn.record({ height, duration: 250, timestamp: 0, target: 1, type: 'default', appearance: 'light' }),
        );
    },
    appState(state) {
      phone.appState = state;
      for (const hear of phone.onAppState) hear(state);
      native.emit('appStateDidChange', rn.record({ app_state: state }));
      if (state !== 'active') native.emit('appStateFocusChange', false);
      else native.emit('appStateFocusChange', true);
    },
    /** A finger drawn from the middle of the view; every pan around it hears of it. */
    async drag(id, dx, dy, { ms = 160, cancel = false } = {}) {
      const { view } = await this.still(id);
      const { x, y, width, height } = phone.views.placeOf(view.tag);
      const around = new Set(parents(view).map((one) => one.tag));
      // The way back listens at the edge of the screen only.
      const reaches = ({ view, config }) => {
        const { left = 0, right = 0 } = config.hitSlop ?? {};
        const area = phone.views.placeOf(view);
        const from = x + width / 2;
        return from >= area.x - left && from <= area.x + area.width + right;
      };
      const pans = [...phone.gestures.values()].filter(
        (one) =>
          one.name === 'PanGestureHandler' &&
          around.has(one.view) &&
          one.config.enabled !== false &&
          reaches(one),
      );
      const send = (state, oldState, part) => {
        for (const { tag, view: target, action } of pans) {
          const event = {
            handlerTag: tag,
            numberOfPointers: 1,
            state,
            target,
            pointerType: 0,
            x: 10 + dx * part,
            y: 10 + dy * part,
            absoluteX: x + width / 2 + dx * part,
            absoluteY: y + height / 2 + dy * part,
            translationX: dx * part,
            translationY: dy * part,
            velocityX: (dx / ms) * 1000,
            velocityY: (dy / ms) * 1000,
          };
          const name = oldState === undefined ? 'onGestureHandlerEvent' : 'onGestureHandlerStateChange';
          if (oldState !== undefined) event.oldState = oldState;
          if (action === 1) phone.uiEvent(target, name, event);
          else native.emit(name, rn.record(event));
        }
      };
      send(2, 0, 0);
      send(4, 2, 0.1);
      for (let part = 0.2; part <= 1; part += 0.1) {
        send(4, undefined, part);
        await wait(ms / 10);
      }
      send(cancel ? 3 : 5, 4, 1);
      await wait(60);
      return pans.length;
    },
    /** What the keyboard puts into a field. */
    async type(id, value) {
      const view = await this.see(id);
      const fields = phone.all((one) => /TextInput/.test(one.name));
      const input = fields.find((one) => parents(one).some((up) => up.tag === view.tag));
      if (!input) throw new Error(`"${id}" holds no field`);
      phone.views.emit(input.tag, 'topFocus', {}, 1);
      phone.views.emit(input.tag, 'topChange', { text: value, eventCount: ++typed }, 1);
      await wait(60);
    },
    all: phone.all,
    guarded: phone.guarded,
    /** What the next pick of photos gives. */
    photos: (list) => void (phone.photos = rn.copy(list)),
    texts: () => phone.all((view) => view.name === 'RCTText').map(text),
    tree() {
      const rows = [];
      const draw = (view, depth) => {
        if (view.name === 'RCTRawText') return;
        const { x, y, width, height } = phone.views.placeOf(view.tag);
        const said = view.name === 'RCTText' ? ` "${text(view)}"` : '';
        const label = view.props.accessibilityLabel ? ` label="${view.props.accessibilityLabel}"` : '';
        rows.push(
          `${'  '.repeat(depth)}${view.name}#${view.tag} ${[x, y, width, height].map(Math.round)}${said}${label}`,
        );
        view.children.forEach((child) => draw(child, depth + 1));
      };
      for (const list of phone.views.roots.values()) list.forEach((view) => draw(view, 0));
      return rows.join('\n');
    },
  };
}
