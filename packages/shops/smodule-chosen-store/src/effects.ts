import type {AnswerType, Invoker} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {EShippingMethodKind} from '@lmco/core-utils';
import type {
  CommittedStore,
  RequestedStoreChoice,
  StoreChoice,
  StoreSelection,
  StoreToCommit,
} from './messages';
import type {ChosenStore} from './records';
import type {State} from './state';

const EFFECTS = 'smodule-chosen-store/effects';

export type Selection = StoreChoice & {
  readonly shippingMethod: EShippingMethodKind;
  readonly state: State;
  readonly invoker?: Invoker<StoreSelection> | undefined;
};

type Page = {readonly restaurant?: ChosenStore | undefined; readonly params?: unknown};

export const effects = e.effects(
  {
    awaitCart: e.payload<{
      readonly selection: RequestedStoreChoice;
      readonly resultMsg: AnswerType<RequestedStoreChoice>;
    }>(),
    SELECT_STORE: e.payload<Selection>(),
    SELECT_PICKUP_STORE: e.payload<Selection>(),
    COMMIT_STORE_SELECTION: e.payload<StoreToCommit>(),
    COMMIT_PICKUP_STORE_SELECTION: e.payload<CommittedStore>(),
    NAVIGATE_AFTER_SELECTION: e.payload<
      Page & {readonly shouldGoBack: boolean; readonly deeplinkEvent?: unknown}
    >(),
    NAVIGATE_TO_STORE: e.payload<Page>(),
    UPDATE_SELECTED_STORE_IN_CART_SERVICE: e.payload<{readonly storeId: number | undefined}>(),
  },
  EFFECTS,
);

export const makeAwaitCartEffect = effects.awaitCart;
export const makeSelectStoreEffect = effects.SELECT_STORE;
export const makeSelectPickupStoreEffect = effects.SELECT_PICKUP_STORE;
export const makeCommitStoreSelectionEffect = effects.COMMIT_STORE_SELECTION;
export const makeCommitPickupStoreSelectionEffect = effects.COMMIT_PICKUP_STORE_SELECTION;
export const makeNavigateAfterSelectionEffect = effects.NAVIGATE_AFTER_SELECTION;
export const makeNavigateToStoreEffect = effects.NAVIGATE_TO_STORE;
export const makeUpdateSelectedStoreInCartServiceEffect = effects.UPDATE_SELECTED_STORE_IN_CART_SERVICE;
