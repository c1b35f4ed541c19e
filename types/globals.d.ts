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
declare module '*.webp' {
  const source: number;
  export default source;
}
declare module '*.ttf' {
  const source: number;
  export default source;
}
declare module '*.svg' {
  const source: number;
  export default source;
}
declare module '*.woff2' {
  const source: {toString(): string};
  export default source;
}
declare module 'react-native-web' {
  /** An element of the browser that takes React Native's styles and test ids. */
  export const unstable_createElement: (
    element: string,
    props: Record<string, unknown>,
  ) => import('react').ReactElement;
}
declare module '*.css';
