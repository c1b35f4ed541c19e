import type {Effects, Invoker, StateSource} from '@lmco/core-runtime';
import {lateModule, none} from '@lmco/core-runtime';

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

export type PrereplacementsState = {
  /** False where nothing can be chosen beforehand. */
  readonly isEnabled?: boolean;
  readonly isLoadingPrereplacementsData?: boolean;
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
  /** Asks which goods of a shipment may run out. */
  makeFetchPrereplacements: (_shipment: {readonly shipmentNumber: string}): Effects => none(),
  /** Tells of each change; whoever hears of it reads the state anew. */
  makeSubscribePrereplacements: (_invoker: Invoker<void>): Effects => none(),
  makeRemoveSubscribePrereplacements: (_invoker: {readonly moduleId: string}): Effects => none(),
};

// Awaits its feature: smodule-prereplacements itself. Until it runs there is nothing to read.
const prereplacements = lateModule<never, PrereplacementsState>('prereplacements', 'smodule');
export const {id: prereplacementsModuleId} = prereplacements;
export const getPrereplacementsInfoFromEnv = prereplacements.read;

/** Something can be chosen, or soon can. */
export const getIsPreReplacementsAvailable = (state: PrereplacementsState | undefined): boolean =>
  state !== undefined &&
  state.isEnabled !== false &&
  (!state.isLoadingPrereplacementsData || state.prereplacementsData.size > 0);

/** Until the order is collected. */
const OFFERED_IN: ReadonlySet<unknown> = new Set(['pending', 'ready', 'collecting']);

export const isPrereplacementOffered = (shipmentState: string | null | undefined): boolean =>
  OFFERED_IN.has(shipmentState);

type Counted = {readonly shipmentState?: string | null | undefined; readonly lowQuantityCount: number};

/** How events tell of it. */
export const getPrerepacementAnalyticsInfoFromEnv = (
  from: StateSource,
  {shipmentState, lowQuantityCount}: Counted,
) => {
  const state = getPrereplacementsInfoFromEnv(from);
  if (!state) return {};
  if (!getIsPreReplacementsAvailable(state)) return {isPrereplacementAvailable: false};
  const isPast = Boolean(shipmentState) && !isPrereplacementOffered(shipmentState);
  return {isPrereplacementAvailable: true, prereplacementRiskyItemsCnt: isPast ? 0 : lowQuantityCount};
};
