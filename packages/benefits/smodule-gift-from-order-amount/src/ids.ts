/** What the opener says: without `hasControls` the gift is only looked at. */
export type GiftScreenParams = {readonly hasControls: boolean};

export const GIFT_PRODUCT_SCREEN = 'GIFT_PRODUCT_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [GIFT_PRODUCT_SCREEN]: GiftScreenParams;
  }
}
