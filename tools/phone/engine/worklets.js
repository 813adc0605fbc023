// The native half of react-native-worklets and react-native-reanimated: values are copied between the app's
// engine and that of the interface thread as the phone copies them, so a function called on the wrong side throws.
(function worklets(node, rn, ui, phone) {
  const state = new WeakMap();
  const raw = (object) =>
    object !== null && /^(object|function)$/.test(typeof object) ? state.get(object) : undefined;
  const need = (value, why = 'Expecting the object to be of type SerializableJSRef.') => {
    if (value === undefined) return scalar(undefined);
    const found = raw(value);
    if (!found) throw new ui.Error(`[Worklets] ${why}`);
    return found;
  };
  const ref = (rt, item) => {
    const object = rt.object();
    state.set(object, item);
    object.__serializableRef = true;
    return object;
  };
  const scalar = (value) => ({ to: () => value });
  const list = (items) => ({ items, to: (rt) => rt.array(items.map((item) => item.to(rt))) });
  const record = (value) => {
    const entries = Object.keys(value).map((key) => [key, need(value[key])]);
    return {
      entries,
      to(rt) {
        const object = rt.object();
        for (const [key, item] of entries) object[key] = item.to(rt);
        return object;
      },
    };
  };
  const kept = (item) => {
    let copy;
    return { ...item, to: (rt) => (rt === ui ? (copy ??= item.to(rt)) : item.to(rt)) };
  };
  const worklet = (value) => {
    const item = record(value);
    return { worklet: true, to: (rt) => rt.global.__valueUnpacker(item.to(rt), 'Worklet') };
  };
  const initializer = (value) => {
    const item = record(value);
    const done = new Map();
    return {
      to(rt) {
        if (!done.has(rt)) done.set(rt, rt.global.__valueUnpacker(item.to(rt), 'Handle'));
        return done.get(rt);
      },
    };
  };
  const remote = (home, fn, name) => ({
    remote: true,
    home,
    to(rt) {
      if (rt === home) return fn;
      const guard = rt.global.__remoteFunctionUnpacker(name || undefined);
      state.set(guard, this);
      return guard;
    },
  });
  const onRN = (job) => node.later(() => phone.guarded(job));
  const onUI = (job) =>
    node.later(() => {
      try {
        job();
        ui.global.__callMicrotasks?.();
      } catch (error) {
        phone.fault('interface thread', error);
      }
    });
  const runUI = (item) => {
    if (!item.worklet) throw new rn.Error('[Worklets] Only worklets can be executed on a worklet runtime.');
    return item.to(ui)();
  };

  function proxyFor(rt) {
    return {
      loadUnpackers(...codes) {
        for (let i = 0; i < codes.length; i += 3) ui.evaluate(`(${codes[i]}\n)`, codes[i + 1])();
      },
      createSerializableBigInt: (value) => ref(rt, scalar(value)),
      createSerializableBoolean: (value) => ref(rt, scalar(value)),
      createSerializableNull: () => ref(rt, scalar(null)),
      createSerializableNumber: (value) => ref(rt, scalar(value)),
      createSerializableString: (value) => ref(rt, scalar(value)),
      createSerializableUndefined: () => ref(rt, scalar(undefined)),
      createSerializableHostObject: (value) => ref(rt, scalar(value)),
      createSerializableArray: (value) => ref(rt, kept(list([...value].map((item) => need(item))))),
      createSerializableObject: (value, _keep, source) => {
        const item = record(value);
        const view = phone.viewOf(source);
        return ref(rt, kept(view ? { to: (to) => phone.bindView(item.to(to), view) } : item));
      },
      createSerializableTurboModuleLike: (props, proto) =>
        ref(rt, scalar(Object.create(proto, Object.getOwnPropertyDescriptors(props)))),
      createSerializableMap: (keys, values) => {
        const [k, v] = [keys.map((item) => need(item)), values.map((item) => need(item))];
        return ref(rt, { to: (to) => new to.global.Map(k.map((key, i) => [key.to(to), v[i].to(to)])) });
      },
      createSerializableSet: (values) => {
        const items = values.map((item) => need(item));
        return ref(rt, { to: (to) => new to.global.Set(items.map((item) => item.to(to))) });
      },
      createSerializableRegExp: (source, flags) =>
        ref(rt, { to: (to) => new to.global.RegExp(source, flags) }),
      createSerializableError: (name, message, stack) =>
        ref(rt, { to: (to) => Object.assign(new to.global.Error(message), { name, stack: stack ?? '' }) }),
      createSerializableArrayBuffer: (value) => ref(rt, scalar(value)),
      createSerializableInitializer: (value) => ref(rt, initializer(value)),
      createSerializableNonWorkletFunction: (fn, name) => ref(rt, remote(rt, fn, name)),
      createSerializableWorklet: (value) => ref(rt, kept(worklet(value))),
      createSerializableLEGACY(value) {
        if (value?.__workletHash !== undefined) return ref(rt, worklet(value));
        if (value?.__init !== undefined) return ref(rt, initializer(value));
        if (typeof value === 'function')
          throw new rt.Error(
            '[Worklets] Cloning remote functions from Worklet Runtimes is only available in Bundle Mode.',
          );
        return ref(rt, record(value));
      },
      createCustomSerializable: (data, type) => {
        const item = need(data);
        return ref(rt, { to: (to) => to.global.__customSerializableUnpacker(item.to(to), type) });
      },
      registerCustomSerializable(determine, pack, unpack, type) {
        ui.global.__customSerializationRegistry[type] = ui.record({
          determine: need(determine).to(ui),
          pack: need(pack).to(ui),
          unpack: need(unpack).to(ui),
        });
      },
      createShareable(_host, initial, now, decorateHost, decorateGuest) {
        const [start, host, guest] = [need(initial), need(decorateHost), need(decorateGuest)];
        let value;
        let made = false;
        const item = {
          to(to) {
            if (to !== ui) return to.global.__shareableGuestUnpacker(2, ref(to, item), guest.to(to));
            if (!made) {
              made = true;
              value = ui.global.__shareableHostUnpacker(start.to(ui), host.to(ui));
            }
            return value;
          },
        };
        if (now) item.to(ui);
        return ref(rt, item);
      },
      createSynchronizable(value) {
        const item = { value: need(value), to: (to) => to.global.__synchronizableUnpacker(ref(to, item)) };
        return ref(rt, item);
      },
      synchronizableGetDirty: (value) => need(value).value.to(rt),
      synchronizableGetBlocking: (value) => need(value).value.to(rt),
      synchronizableSetBlocking: (target, value) => void (need(target).value = need(value)),
      synchronizableLock() {},
      synchronizableUnlock() {},
      scheduleOnRN(fn, args) {
        const items = args === undefined ? [] : need(args, 'Args must be an array.').items;
        if (!fn.__remoteFunction)
          throw new ui.Error(`[Worklets] Locally defined function passed to scheduleOnRN (${fn.name}).`);
        const target = need(fn);
        onRN(() => target.to(rn)(...items.map((item) => item.to(rn))));
      },
      scheduleOnUI(worklets) {
        const { items } = need(worklets);
        onUI(() => items.forEach(runUI));
      },
      runOnUISync: (item) => need(runUI(need(item))).to(rt),
      runOnRuntimeSyncWithId: (_id, item) => need(runUI(need(item))).to(rt),
      scheduleOnRuntimeWithId: (_id, item) => void onUI(() => runUI(need(item))),
      handlePromise(settle, value) {
        const target = raw(settle);
        const item = need(value);
        if (target) onRN(() => target.to(rn)(item.to(rn)));
        else settle(item.to(rt));
      },
      reportFatalErrorOnJS: (message, stack) => phone.fault('interface thread', { message, stack }),
      getStaticFeatureFlag: (name) => phone.workletFlags[name] ?? false,
      setDynamicFeatureFlag() {},
      getUIRuntimeHolder: () => rt.object(),
      getUISchedulerHolder: () => rt.object(),
      propagateModuleUpdate() {},
    };
  }

  function install() {
    rn.global.__workletsModuleProxy = proxyFor(rn);
    rn.global._WORKLETS_VERSION_CPP = phone.versions.worklets;
    const frames = [];
    const cast = (value) => ref(ui, scalar(value));
    Object.assign(ui.global, {
      global: ui.global,
      __RUNTIME_KIND: 2,
      __RUNTIME_NAME: 'UI',
      _WORKLET: true,
      __DEV__: true,
      __workletsModuleProxy: proxyFor(ui),
      evalWithSourceUrl: ui.evaluate,
      _log: (value) => phone.say('ui', value),
      _toString: String,
      _beginSection() {},
      _endSection() {},
      _createSerializableHostObject: cast,
      _createSerializableString: cast,
      _createSerializableNumber: cast,
      _createSerializableBoolean: cast,
      _createSerializableBigInt: cast,
      _createSerializableUndefined: () => cast(undefined),
      _createSerializableNull: () => cast(null),
      _createSerializableArray: (value) => ref(ui, list([...value].map((item) => need(item)))),
      _createSerializableObject: (value) => ref(ui, record(value)),
      _createSerializableWorklet: (value) => ref(ui, worklet(value)),
      _createSerializableInitializer: (value) => ref(ui, initializer(value)),
      _createSerializableSynchronizable: (value) => ref(ui, need(value)),
      _scheduleTimeoutCallback: (delay, id) => node.later(() => ui.global.__runTimeoutCallback(id), delay),
      performance: ui.record({ now: node.now }),
      __nativeRequestAnimationFrame: (fn) => void frames.push(fn),
      __flushFrames(time) {
        for (const fn of frames.splice(0))
          try {
            fn(time);
          } catch (error) {
            phone.fault('interface thread', error);
          }
      },
    });
    node.every(16, () => ui.global.__flushFrames(node.now()));
    return true;
  }

  function installReanimated() {
    const handlers = new Map();
    let id = 0;
    phone.uiEvent = (tag, name, event) => {
      let heard = false;
      for (const handler of [...handlers.values()])
        if (handler.name === name && (handler.tag === -1 || handler.tag === tag)) {
          heard = true;
          try {
            handler.fn.to(ui)(node.now(), ui.copy({ ...event, eventName: name }));
          } catch (error) {
            phone.fault('interface thread', error);
          }
        }
      return heard;
    };
    Object.assign(rn.global, {
      _REANIMATED_IS_REDUCED_MOTION: phone.reducedMotion,
      _REANIMATED_VERSION_CPP: phone.versions.reanimated,
      _registriesLeakCheck: () => '',
      __reanimatedModuleProxy: {
        registerEventHandler(fn, name, tag) {
          handlers.set(++id, { fn: need(fn), name: name.replace(/^top/, 'on'), tag });
          return id;
        },
        unregisterEventHandler: (which) => void handlers.delete(which),
        getViewProp: () => null,
        configureLayoutAnimationBatch(batch) {
          for (const { config } of batch) if (config) need(config);
        },
        setShouldAnimateExitingForTag() {},
        getStaticFeatureFlag: (name) => phone.reanimatedFlags[name] ?? false,
        setDynamicFeatureFlag() {},
        subscribeForKeyboardEvents: () => 1,
        unsubscribeFromKeyboardEvents() {},
        setViewStyle: (tag, style) => phone.patch(tag, style),
        markNodeAsRemovable() {},
        unmarkNodeAsRemovable() {},
        registerCSSKeyframes() {},
        unregisterCSSKeyframes() {},
        applyCSSAnimations() {},
        unregisterCSSAnimations() {},
        runCSSTransition() {},
        unregisterCSSTransition() {},
        getSettledUpdates: () => [],
        registerPseudoStyles() {},
        unregisterPseudoStyles() {},
        registerSensor: () => -1,
        unregisterSensor() {},
      },
    });
    Object.assign(ui.global, {
      _updateProps(operations) {
        for (const { shadowNodeWrapper, updates } of operations)
          phone.patch(phone.viewOf(shadowNodeWrapper).tag, updates);
      },
      _dispatchCommand: (target, name, args) => phone.command(phone.viewOf(target).tag, name, args),
      _measure: (target) => ui.copy(phone.measure(phone.viewOf(target).tag)),
      _getAnimationTimestamp: node.now,
      _notifyAboutProgress() {},
      _notifyAboutEnd() {},
      _setGestureState() {},
      _obtainProp: () => '',
      _maybeFlushUIUpdatesQueue() {},
    });
    return true;
  }

  return { install, installReanimated };
});
