export const OLVA_PRIME_MODAL = 'OLVA_PRIME_MODAL';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_PRIME_MODAL]: {readonly source?: string | undefined};
  }
}
