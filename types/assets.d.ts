/// <reference types="expo/types/metro-require" />

declare module '*.wav' {
  const asset: number;
  export default asset;
}
declare module '*.woff2' {
  const asset: string | { uri: string };
  export default asset;
}
