/// <reference types="expo/types" />

declare module '*.wasm' {
  // The bundler gives an asset's number, not its content.
  const asset: number;
  export default asset;
}
declare module '*.woff2' {
  const asset: number;
  export default asset;
}
