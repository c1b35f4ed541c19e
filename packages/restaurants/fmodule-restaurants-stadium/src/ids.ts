export const RESTAURANTS_STADIUM_LIST_SCREEN = 'RESTAURANTS_STADIUM_LIST_SCREEN';

export const STADIUM_LINK = 'restaurants_stadium';

export type StadiumListFlags = {
  /** Whether the delivery address has just been changed to the stadium. The customer is told so. */
  readonly isAddressChanged?: boolean;
  readonly isFromAddressScreen?: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [RESTAURANTS_STADIUM_LIST_SCREEN]: StadiumListFlags;
  }
}
