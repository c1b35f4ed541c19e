/** True in a development build. Metro and Vitest set it. */
declare const __DEV__: boolean;

declare module '*.png' {
  const source: number;
  export default source;
}
declare module '*.jpg' {
  const source: number;
  export default source;
}
declare module '*.ttf' {
  const source: number;
  export default source;
}
