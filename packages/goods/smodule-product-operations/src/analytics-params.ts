type Params = Readonly<Record<string, unknown>>;

/** What the event "Product Added" says about the place where the product was pressed. */
export type AddedParams = Params;
/** The same for "Product Add Request Sent". */
export type RequestSentParams = Params;
/** The same for "Product Removed". */
export type RemovedParams = Params & {
  readonly source?: string;
  readonly sourceType?: string;
  readonly giftFlg?: boolean | number;
};
