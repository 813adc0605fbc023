// React Native builds a legacy package's modules while the app starts: for calls that means loading
// WebRTC's library and threads on every launch. Listed this way it waits for the first call.
const lazyWebRTC = `new com.facebook.react.BaseReactPackage() {
  public com.facebook.react.bridge.NativeModule getModule(String name, com.facebook.react.bridge.ReactApplicationContext context) {
    return name.equals("WebRTCModule") ? new com.oney.WebRTCModule.WebRTCModule(context) : null;
  }
  public com.facebook.react.module.model.ReactModuleInfoProvider getReactModuleInfoProvider() {
    return () -> java.util.Collections.singletonMap("WebRTCModule",
        new com.facebook.react.module.model.ReactModuleInfo("WebRTCModule", "WebRTCModule", false, false, false, false));
  }
  public java.util.List<com.facebook.react.uimanager.ViewManager> createViewManagers(com.facebook.react.bridge.ReactApplicationContext context) {
    return java.util.Collections.singletonList(new com.oney.WebRTCModule.RTCVideoViewManager());
  }
}`;

module.exports = {
  dependencies: {
    'react-native-webrtc': { platforms: { android: { packageInstance: lazyWebRTC } } },
  },
};
