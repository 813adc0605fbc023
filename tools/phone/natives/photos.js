// Picking and rewriting photos.
(function photos({ phone, permit, SharedObject, SharedRef }) {
  function manipulated(uri) {
    phone.say('photo', uri);
    const size = { width: 3000, height: 4000 };
    const context = new SharedObject();
    return Object.assign(context, {
      resize(to) {
        const k = to.width ? to.width / size.width : to.height / size.height;
        size.width *= k;
        size.height *= k;
        return context;
      },
      async renderAsync() {
        const { width, height } = size;
        return Object.assign(new SharedRef(), {
          width,
          height,
          nativeRefType: 'image',
          saveAsync: async () => ({ uri: 'file:///cache/photo.jpg', width, height }),
        });
      },
    });
  }

  /** After a restart under an open picker the library answers once without showing anything. */
  async function pick() {
    const canceled = Boolean(phone.pickerLost);
    phone.pickerLost = false;
    return { canceled, assets: canceled ? null : phone.photos };
  }

  const expo = {
    ExponentImagePicker: {
      ...permit('camera', 'getCameraPermissionsAsync', 'requestCameraPermissionsAsync'),
      launchImageLibraryAsync: pick,
      launchCameraAsync: pick,
      async getPendingResultAsync() {
        const { lostPhotos: assets } = phone;
        phone.lostPhotos = null;
        return assets && { canceled: false, assets };
      },
    },
    ExpoImageManipulator: { manipulate: (uri) => manipulated(uri) },
  };
  return { expo };
});
