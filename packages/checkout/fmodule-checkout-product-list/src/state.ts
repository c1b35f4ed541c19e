import type {HorizontalProductCardProps} from '@lmco/smodule-prereplacements/views';

/** A line of the order, as the full list shows it. */
export type ListItem = HorizontalProductCardProps & {
  readonly key: string;
  /** The number of packs. `countText` has it with the unit. */
  readonly count: number;
  readonly isWeighed: boolean;
  readonly analyticParams: Readonly<Record<string, unknown>>;
};

/** The goods from one store. */
export type Snippet = {
  readonly title: string;
  readonly listTitle: string;
  readonly positions: string;
  /** The weight, if it is known, and the price. */
  readonly details: string;
  readonly items: readonly ListItem[];
  /** Set if the sale of some goods is restricted. */
  readonly notification?: 'alco' | 'pharm' | undefined;
  readonly analyticParams: {
    readonly prereplacementHasOosRiskyItems: boolean;
    readonly prereplacementRiskyItemsCnt: number;
  };
};

export type State = {
  readonly snippets: readonly Snippet[];
  /** The customer hasn't read yet that they can choose substitutes. */
  readonly isBannerShown: boolean;
};
