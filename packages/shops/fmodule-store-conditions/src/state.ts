import type {LoadedStoreConditions, StoreConditionsState} from '@lmco/smodule-delivery-terms';

/** What an instance keeps while its terms come and go. */
type Kept = Pick<
  LoadedStoreConditions,
  | 'isRenderedAnalyticsSentMap'
  | 'deliveryForVaraZizirInstanceId'
  | 'isDeliveryForVaraZizirEnabled'
  | 'features'
> & {
  /** The customer looks at the screen that shows them. */
  readonly isFocused: boolean;
  /** Whoever knows of the customer's bonuses is on its way. */
  readonly areBonusesStarting: boolean;
  /** Of this place: what is opened from it says so in its events. */
  readonly renderId: string;
};

export type State = StoreConditionsState & Kept;
export type LoadedState = LoadedStoreConditions & Kept;

export const keptOf = (state: State): Kept => ({
  isRenderedAnalyticsSentMap: state.isRenderedAnalyticsSentMap,
  deliveryForVaraZizirInstanceId: state.deliveryForVaraZizirInstanceId,
  isDeliveryForVaraZizirEnabled: state.isDeliveryForVaraZizirEnabled,
  features: state.features,
  isFocused: state.isFocused,
  areBonusesStarting: state.areBonusesStarting,
  renderId: state.renderId,
});
