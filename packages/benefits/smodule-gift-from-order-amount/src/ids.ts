/** Without `hasControls`, the customer can only look at the gift. */
export type GiftScreenParams = {readonly hasControls: boolean};

export const GIFT_PRODUCT_SCREEN = 'GIFT_PRODUCT_SCREEN';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [GIFT_PRODUCT_SCREEN]: GiftScreenParams;
  }
}
