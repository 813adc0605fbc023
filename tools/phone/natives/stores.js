// The key-value stores and the secure store.
(function storage({ phone }) {
  const { stores, secrets } = phone;

  function store({ id }) {
    const data = (stores[id] ??= {});
    const typed = (type) => (key) => (typeof data[key] === type ? data[key] : undefined);
    return {
      id,
      get length() {
        return Object.keys(data).length;
      },
      set(key, value) {
        if (!key) throw new Error('Cannot set a value for an empty key!');
        if (!/^(string|number|boolean)$/.test(typeof value))
          throw new Error(`Cannot convert "${value}" to any type in variant`);
        data[key] = value;
      },
      getString: typed('string'),
      getNumber: typed('number'),
      getBoolean: typed('boolean'),
      contains: (key) => key in data,
      remove: (key) => key in data && delete data[key],
      getAllKeys: () => Object.keys(data),
      clearAll() {
        for (const key of Object.keys(data)) delete data[key];
      },
      trim() {},
      checkContentChanged() {},
      addOnValueChangedListener: () => ({ remove() {} }),
    };
  }

  const nitro = {
    MMKVFactory: {
      defaultMMKVInstanceId: 'mmkv.default',
      initializeMMKV() {},
      createMMKV: store,
      deleteMMKV: () => true,
      existsMMKV: (id) => id in stores,
    },
    MMKVPlatformContext: { getBaseDirectory: () => '/data/mmkv', getAppGroupDirectory: () => undefined },
  };
  const expo = {
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key) => secrets[key] ?? null,
      setValueWithKeyAsync: async (value, key) => void (secrets[key] = value),
      deleteValueWithKeyAsync: async (key) => void delete secrets[key],
    },
  };
  return { nitro, expo };
});
