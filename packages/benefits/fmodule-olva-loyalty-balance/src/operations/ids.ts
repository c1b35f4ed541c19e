import type {NoParams} from '@lmco/smodule-navigation';

export const OLVA_LOYALTY_OPERATIONS = 'OLVA_LOYALTY_OPERATIONS';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_LOYALTY_OPERATIONS]: NoParams;
  }
}
