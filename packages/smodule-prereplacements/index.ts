import type {Effects, StateSource} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';

/** What the customer takes if the store runs out of something that was ordered. */
export type SelectedPrereplacement = {
  readonly productId: string;
  readonly productSku: string;
  readonly retailerSku: string;
  readonly name: string;
  readonly miniImageUrl: string;
  readonly smallImageUrl: string;
  readonly priceType: string;
  readonly unitPrice: number;
};

type PublicState = {
  /** By what was ordered. */
  readonly prereplacementsData: ReadonlyMap<
    string,
    {
      readonly selected: readonly SelectedPrereplacement[];
      /** There is so little left that the store may run out of it. */
      readonly lowQuantity?: boolean;
    }
  >;
};

// Awaits its feature: smodule-prereplacements itself. Until it runs nothing is replaced by choice.
export const publicPrereplacementsApi = {
  /** The whole new choice for the product that is being replaced; an empty one takes it back. */
  makeSelectPrereplacement: (_selected: readonly SelectedPrereplacement[]): Effects => none(),
};

// Awaits its feature: smodule-prereplacements itself.
export const getPrereplacementsInfoFromEnv = (_from: StateSource): PublicState | undefined => undefined;
