// What the phone's list asks React Native for; a browser has no native side to answer.
export const deferFlatListFocusChangeRenderUpdate = () => false;
export const fixVirtualizeListCollapseWindowSize = () => false;
