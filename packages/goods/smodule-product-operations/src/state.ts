import type {Effects} from '@lmco/core-runtime';
import type {Product} from '@lmco/smodule-products';
import type {AddedParams, RemovedParams} from './analytics-params';

/** A change of a line that the cart hasn't confirmed yet. */
export type AskedChange = {
  /** Of the line: the same goods with other options are another one. */
  readonly key: string;
  readonly product: Product;
  readonly packs: number;
  readonly added: AddedParams;
  readonly removed: RemovedParams;
  readonly after: readonly Effects[];
};

export type State = {readonly asked: readonly AskedChange[]};
