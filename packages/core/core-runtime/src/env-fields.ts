/**
 * Environment fields that other packages provide. They are getters, so a value is computed only when it is
 * read. A package declares its fields where it registers them: `declare module '@lmco/core-runtime'
 * {interface EnvFields {readonly platform: 'android' | 'ios'}}`. This merges only because index.ts exports
 * this whole file with `export *`.
 */
// biome-ignore lint/suspicious/noEmptyInterface: its owners fill it
export interface EnvFields {}
