import type {Action, Model, ModelEffect} from '@lmco/core-models';
import {createAction, defineModel, next, pair} from '@lmco/core-models';
import {noop} from '@lmco/core-utils';
import type {NavigationService} from '@lmco/smodule-navigation';
import {EScreens} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';

// Alcohol is sold only at the checkout of a store, and prescription drugs only in a pharmacy. A customer who
// adds them to a delivery order is asked where to pick them up. For features that are built with models.

type Navigation = Pick<NavigationService, 'navigate'>;

export type DrugPickupRequest = {
  readonly isPossibleShortWayBack?: boolean | undefined;
  /** The product that the customer wanted to add. */
  readonly productToAdd?: Product | undefined;
};

export type AlcoPickupRequest = DrugPickupRequest & {
  readonly analyticsParams?: {readonly sourcePickup: string} | undefined;
  readonly orderRetailer?: {readonly id: string | number} | undefined;
};

type EmptyState = object;
export type AlcoPickupModel = Model<EmptyState, Action>;
export type DrugPickupModel = Model<EmptyState, Action>;

export const showAlcoPickupDialog = createAction(
  'showAlcoPickupDialog',
  (request: AlcoPickupRequest) => request,
);
export const showPrescriptionDrugPickupDialog = createAction(
  'showPrescriptionDrugPickupDialog',
  (request: DrugPickupRequest) => request,
);

export const createAlcoPickupEffects = ({navigate}: Navigation) => ({
  navigateToStoreSelection:
    (
      analyticsParams: AlcoPickupRequest['analyticsParams'],
      productToAdd: Product | undefined,
      isPossibleShortWayBack: boolean | undefined,
      orderRetailer: AlcoPickupRequest['orderRetailer'],
    ): ModelEffect =>
    () =>
      navigate(EScreens.MODAL_ALCO_PICKUP_STORE_SELECT, {
        analyticsParams,
        isPossibleShortWayBack,
        productToAdd,
        orderRetailer,
      }),
});

export const createPrescriptionDrugPickupEffects = ({navigate}: Navigation) => ({
  navigateToPharmacySelection:
    ({productToAdd}: DrugPickupRequest): ModelEffect =>
    () => {
      if (productToAdd)
        navigate('MODAL_DRUG_PICKUP_STORE_SELECT', {
          flags: {productToAdd, analyticsParams: {sourcePickup: 'category'}},
        });
    },
});

export const createAlcoPickupModel =
  ({navigateToStoreSelection}: ReturnType<typeof createAlcoPickupEffects>) =>
  (): AlcoPickupModel =>
    defineModel({prefix: 'alcoPickup'})
      .init(() => next<EmptyState>({}))
      .update(on => [
        on(showAlcoPickupDialog, null, (state, {data}) =>
          pair(
            state,
            navigateToStoreSelection(
              data.analyticsParams,
              data.productToAdd,
              data.isPossibleShortWayBack,
              data.orderRetailer,
            ),
          ),
        ),
      ])
      .build() as unknown as AlcoPickupModel;

export const createPrescriptionDrugPickupModel =
  ({navigateToPharmacySelection}: ReturnType<typeof createPrescriptionDrugPickupEffects>) =>
  (): DrugPickupModel =>
    // Don't correct the spelling: reports use this name.
    defineModel({prefix: 'prescriptionDrupPickup'})
      .init(() => next<EmptyState>({}))
      .update(on => [
        on(showPrescriptionDrugPickupDialog, null, (state, {data}) =>
          pair(state, navigateToPharmacySelection(data)),
        ),
      ])
      .build() as unknown as DrugPickupModel;

// For hosts that never ask the customer.
const noopNavigation: Navigation = {navigate: noop};
export const makeAlcoPickupModel = createAlcoPickupModel(createAlcoPickupEffects(noopNavigation));
export const makePrescriptionDrugPickupModel = createPrescriptionDrugPickupModel(
  createPrescriptionDrugPickupEffects(noopNavigation),
);
