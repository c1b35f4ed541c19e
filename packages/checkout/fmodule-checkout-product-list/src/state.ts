import type {HorizontalProductCardProps} from '@lmco/smodule-prereplacements/views';

/** A line of the order as the whole list shows it. */
export type ListItem = HorizontalProductCardProps & {
  readonly key: string;
  /** Pieces; weighed goods tell theirs by `countText`. */
  readonly count: number;
  readonly isWeighed: boolean;
  readonly analyticParams: Readonly<Record<string, unknown>>;
};

/** What comes from one store. */
export type Snippet = {
  readonly title: string;
  readonly listTitle: string;
  readonly positions: string;
  /** The weight, where it is known, and the sum. */
  readonly details: string;
  readonly items: readonly ListItem[];
  /** Goods that only some may buy. */
  readonly notification?: 'alco' | 'pharm' | undefined;
  readonly analyticParams: {
    readonly prereplacementHasOosRiskyItems: boolean;
    readonly prereplacementRiskyItemsCnt: number;
  };
};

export type State = {
  readonly snippets: readonly Snippet[];
  /** The customer hasn't read yet that substitutes can be chosen. */
  readonly isBannerShown: boolean;
};
