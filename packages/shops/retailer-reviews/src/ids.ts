export const REVIEWS_LIST_SCREEN = 'REVIEWS_LIST_SCREEN';

export type ReviewedRetailer = {
  readonly name: string;
  readonly logoUrl?: string | undefined;
  readonly backgroundColor?: string | undefined;
  readonly rating?: {readonly value?: number | undefined; readonly reviewsCount: number} | null | undefined;
};

export type Flags = {
  /** Missing if the screen was opened by its URL. */
  readonly retailer?: ReviewedRetailer | undefined;
  /** Store that the reviews are about. */
  readonly storeId: number | string;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [REVIEWS_LIST_SCREEN]: Flags & {readonly screenTestID?: string};
  }
}
