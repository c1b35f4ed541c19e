import type {PrereplacementsItem} from './server';

/** A line of an order, as the screen that shows it knows it. */
export type HorizontalProductCardProps = {
  /** Shown above the name, for example that a prescription is needed. */
  readonly prefixTitle?: string | undefined;
  readonly countText?: string | undefined;
  readonly imageUri?: string | undefined;
  readonly price: string;
  readonly preReplacement?: PrereplacementsItem | undefined;
  readonly productId: string;
  readonly title: string;
  readonly subtitle?: string | undefined;
  readonly volume?: string | undefined;
};
