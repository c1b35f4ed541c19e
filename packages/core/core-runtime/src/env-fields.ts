/**
 * The fields that their owners provide: nothing is read or computed before somebody asks for it. An owner adds its own
 * where it registers them:
 * `declare module '@lmco/core-runtime' {interface EnvFields {readonly platform: 'android' | 'ios'}}`. It merges only
 * because index.ts exports this whole file (`export *`).
 */
// biome-ignore lint/suspicious/noEmptyInterface: its owners fill it
export interface EnvFields {}
