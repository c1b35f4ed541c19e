import type {LoadedStoreConditions, StoreConditionsState} from '@lmco/smodule-delivery-terms';

/** Part of the state that stays while the terms are reloaded. */
type SharedFields = Pick<
  LoadedStoreConditions,
  | 'isRenderedAnalyticsSentMap'
  | 'deliveryForVaraZizirInstanceId'
  | 'isDeliveryForVaraZizirEnabled'
  | 'features'
> & {
  /** The screen that shows the terms is focused. */
  readonly isFocused: boolean;
  /** The module for paying with bonuses is starting. */
  readonly areBonusesStarting: boolean;
  /** Id of this place on the screen. Screens that are opened from here report it in their events. */
  readonly renderId: string;
};

export type State = StoreConditionsState & SharedFields;
export type LoadedState = LoadedStoreConditions & SharedFields;

export const pickSharedFields = (state: State): SharedFields => ({
  isRenderedAnalyticsSentMap: state.isRenderedAnalyticsSentMap,
  deliveryForVaraZizirInstanceId: state.deliveryForVaraZizirInstanceId,
  isDeliveryForVaraZizirEnabled: state.isDeliveryForVaraZizirEnabled,
  features: state.features,
  isFocused: state.isFocused,
  areBonusesStarting: state.areBonusesStarting,
  renderId: state.renderId,
});
