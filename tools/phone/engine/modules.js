// The native modules. Those that a file in natives/ plays answer like a phone; of all others the signatures are known.
(function modules(node, phone, specs, worklets, natives) {
  const { turbo, expo } = specs;
  const rn = globalThis;
  const callable = {};
  const emit = (name, ...args) => phone.guarded(() => callable.RCTDeviceEventEmitter().emit(name, ...args));
  const soon = (fn) => (value) => node.later(() => phone.guarded(() => fn(value)));

  // In the background Android runs no timer, unless the app has a service there.
  const asleep = new Map();
  const timed = (id, fn) =>
    phone.appState === 'active' || phone.call.service ? phone.guarded(fn) : void asleep.set(id, fn);
  const clear = (id) => {
    asleep.delete(id);
    node.clear(id);
  };
  const later = (fn, ms) => {
    const id = node.later(() => timed(id, fn), ms);
    return id;
  };
  const every = (fn, ms) => {
    const id = node.every(ms, () => timed(id, fn));
    return id;
  };
  phone.onAppState.push((state) => {
    if (state !== 'active') return;
    node.later(() => {
      for (const [id, fn] of [...asleep]) if (asleep.delete(id)) phone.guarded(fn);
    }, 16);
  });

  class EventEmitter {
    addListener(name, fn) {
      const all = ((this.heard ??= {})[name] ??= new Set());
      all.add(fn);
      return { remove: () => void all.delete(fn) };
    }
    removeListener(name, fn) {
      this.heard?.[name]?.delete(fn);
    }
    removeAllListeners(name) {
      this.heard?.[name]?.clear();
    }
    emit(name, ...args) {
      for (const fn of [...(this.heard?.[name] ?? [])]) phone.guarded(() => fn(...args));
    }
    listenerCount(name) {
      return this.heard?.[name]?.size ?? 0;
    }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter {
    release() {
      this.released = true;
    }
  }
  class SharedRef extends SharedObject {}

  const granted = { granted: true, status: 'granted', canAskAgain: true, expires: 'never' };
  const open = { granted: false, status: 'undetermined', canAskAgain: true, expires: 'never' };
  const asked = new Set();
  const ask = (name) => ({
    read: async () => (asked.has(name) ? granted : open),
    request: async () => (asked.add(name), phone.say('permission', name), granted),
  });
  const permit = (name, read, request) => ({ [read]: ask(name).read, [request]: ask(name).request });
  const quiet =
    (label) =>
    async (...args) =>
      phone.say(label, args);

  const kit = { node, phone, specs, worklets, emit, soon, permit, quiet, SharedObject, SharedRef };
  const played = natives.map((play) => play(kit));
  const [answers, expoAnswers, hybrids] = ['turbo', 'expo', 'nitro'].map((kind) =>
    Object.assign({}, ...played.map((one) => one[kind])),
  );
  answers.NitroModules = { install: () => void (rn.NitroModulesProxy = nitro) };
  answers.ExpoModulesCore = { installModules: () => true };

  /** What React Native's bridge does with an argument of the wrong kind: it throws. */
  function fits(type, value) {
    if (!type || value === undefined || value === null)
      return type?.type === 'NullableTypeAnnotation' || type === undefined;
    switch (type.type) {
      case 'NullableTypeAnnotation':
        return fits(type.typeAnnotation, value);
      case 'StringTypeAnnotation':
      case 'StringLiteralTypeAnnotation':
        return typeof value === 'string';
      case 'NumberTypeAnnotation':
      case 'DoubleTypeAnnotation':
      case 'FloatTypeAnnotation':
      case 'Int32TypeAnnotation':
        return typeof value === 'number';
      case 'BooleanTypeAnnotation':
        return typeof value === 'boolean';
      case 'FunctionTypeAnnotation':
        return typeof value === 'function';
      case 'ArrayTypeAnnotation':
        return Array.isArray(value);
      case 'ObjectTypeAnnotation':
      case 'GenericObjectTypeAnnotation':
        return typeof value === 'object';
      default:
        return true;
    }
  }

  const made = {};
  function turboModule(name) {
    if (name in made) return made[name];
    const spec = turbo.modules[name];
    const own = answers[name];
    if (specs.absent.includes(name) || (!spec && !own)) return (made[name] = null);
    const object = {};
    for (const { name: method, typeAnnotation } of spec?.spec.methods ?? []) {
      const type =
        typeAnnotation.type === 'NullableTypeAnnotation' ? typeAnnotation.typeAnnotation : typeAnnotation;
      object[method] = (...args) => {
        (type.params ?? []).forEach((param, i) => {
          if (!fits(param.typeAnnotation, args[i]) && !(param.optional && args[i] === undefined))
            phone.fault('argument', {
              message: `${name}.${method}: ${param.name} is ${typeof args[i]} ${String(args[i]).slice(0, 60)}`,
              stack: new Error().stack,
            });
        });
        if (own?.[method]) return own[method](...args);
        if (type.returnTypeAnnotation?.type === 'PromiseTypeAnnotation') return Promise.resolve(undefined);
        return method === 'getConstants' ? {} : undefined;
      };
    }
    for (const method of Object.keys(own ?? {})) object[method] ??= own[method];
    return (made[name] = object);
  }

  const nitro = {
    version: phone.versions.nitro,
    buildType: 'debug',
    createHybridObject: (name) => hybrids[name],
    hasHybridObject: (name) => name in hybrids && !specs.absent.includes(name),
  };

  const shell = (owner, methods, name) => {
    for (const [method, kind] of Object.entries(methods)) {
      if (kind === 'Property' || kind === 'Constant') continue;
      owner[method] = function (...args) {
        phone.say('native', `${name}.${method}(${args.map((one) => typeof one).join()})`);
        return kind === 'AsyncFunction' ? Promise.resolve(null) : null;
      };
    }
  };
  const expoModules = {};
  for (const [name, spec] of Object.entries(expo)) {
    const module = new NativeModule();
    shell(module, spec.methods, name);
    for (const [cls, methods] of Object.entries(spec.classes)) {
      module[cls] = class extends SharedObject {};
      shell(module[cls].prototype, methods, `${name}.${cls}`);
    }
    module.ViewPrototypes = {};
    module.__expo_module_name__ = name;
    for (const [method, answer] of Object.entries(expoAnswers[name] ?? {})) {
      if (typeof answer === 'function' && !(method in module) && Object.keys(spec.methods).length)
        phone.fault('stub', { message: `${name} has no ${method}` });
      module[method] = answer;
    }
    expoModules[name] = module;
  }

  rn.expo = {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    modules: expoModules,
    uuidv4: () => node.uuid(),
    uuidv5: () => node.uuid(),
    expoModulesCoreVersion: { version: '57.0.0', major: 57, minor: 0, patch: 0 },
    cacheDir: 'file:///cache/',
    documentsDir: 'file:///files/',
    getViewConfig(name) {
      const spec = expo[name];
      return {
        validAttributes: Object.fromEntries(spec.props.map((prop) => [prop, true])),
        directEventTypes: Object.fromEntries(
          spec.events.map((event) => [event.replace(/^on/, 'topOn'), { registrationName: event }]),
        ),
      };
    },
    reloadAppAsync: async () => phone.say('reload', ''),
    installOnUIRuntime() {},
  };

  Object.assign(rn, {
    global: rn,
    RN$Bridgeless: true,
    __turboModuleProxy: turboModule,
    // Libraries of the older kind ask here.
    nativeModuleProxy: new Proxy({}, { get: (_, name) => (name in answers ? turboModule(name) : undefined) }),
    nativePerformanceNow: node.now,
    nativeFabricUIManager: phone.views.manager,
    nativeLoggingHook: (text, level) => phone.log(text, level),
    RN$registerCallableModule: (name, make) => void (callable[name] = make),
    __nativeComponentRegistry__hasComponent: () => true,
    HermesInternal: {
      hasPromise: () => true,
      enablePromiseRejectionTracker: (options) =>
        node.rejections((id, reason) => options.onUnhandled(id, reason)),
      getRuntimeProperties: () => ({ 'OSS Release Version': 'none', Build: 'none' }),
    },
    setTimeout: (fn, ms, ...args) => later(() => fn(...args), ms),
    clearTimeout: clear,
    setInterval: (fn, ms, ...args) => every(() => fn(...args), ms),
    clearInterval: clear,
    requestAnimationFrame: (fn) => later(() => fn(node.now()), 16),
    cancelAnimationFrame: clear,
  });

  return { callable, emit, expoModules };
});
