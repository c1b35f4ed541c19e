/*
 * Builds a model that changes how many packs the cart holds, and asks about age or pickup before
 * it does. A `setPacks` goes through `change`, which either hands over to an embedded model or
 * runs the effect on the cart. The embedded models keep their slices in the same state, and what
 * they dispatch comes back wrapped by their mappers. The items in the state are replaced by
 * `cartItemsChanged`, not by `setPacks` itself.
 */
import type {Action, Helpers, Model, ModelUpdate} from '@lmco/core-models';
import {batch, defineModel, next, pair} from '@lmco/core-models';
import {models} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {describeAgeCheck, getNeeds} from '../checks';
import * as actions from './actions';
import type {CartEffects} from './cart-effects';
import {createCartEffects} from './cart-effects';
import type {AdultSlice, CartApi, CartItemsState, State} from './state';
import {getPacks, populateCompositeLineItemsWithPlannedToRemoveData, readCartItems} from './state';

/** What whoever embeds the model says of the place where the goods are. */
export type HostPayload = {
  /**
   * Reaches only the question about alcohol pickup, as its analytics.
   */
  readonly sourcePickup?: string | undefined;
  /**
   * Used when the action itself says nothing of it.
   */
  readonly isPossibleShortWayBackFromPickUpStoreSelectModal?: boolean | undefined;
};

type CreateModel<Slice> = () => Model<Slice, Action>;

type Parts = {
  readonly effects: CartEffects;
  readonly createAdultModel: CreateModel<AdultSlice>;
  readonly createAlcoPickupModel: CreateModel<object>;
  readonly createPrescriptionDrugPickupModel: CreateModel<object>;
  readonly readCart: () => CartItemsState;
};

/**
 * Takes and returns the whole state, though the embedded model behind it sees one slice.
 */
type Step = (state: State, action: Action) => ModelUpdate<State>;

/** Runs an embedded model on its slice. What its effects dispatch comes back through its mapper. */
const embed =
  <Key extends 'adult' | 'alcoPickup' | 'prescriptionDrugPickup'>(
    key: Key,
    model: Model<State[Key], Action>,
    mapper: (action: Action) => Action,
  ): Step =>
  (state, action) => {
    const [slice, effects] = model.update(action, state[key]);
    // An unchanged slice gives back the same state object, not a copy. The mapper wraps what the
    // effects dispatch: `checkAdult` arrives inside `adultMapper` and so finds its slice again,
    // while bare it would match no handler below.
    return pair(slice === state[key] ? state : {...state, [key]: slice}, (dispatch, addOnDispose) =>
      batch([effects])(inner => dispatch(mapper(inner)), addOnDispose),
    );
  };

/** Lowers one variant by one pack: the given one, or else the one that came into the cart last. */
export const removeOneReducer = (
  state: State,
  {data: {product, options}}: ReturnType<typeof actions.removeOne>,
  {update}: Helpers<State>,
): ModelUpdate<State> => {
  // Ids without an item and items with no packs are passed over. With packs of 2, 1 and 0 in this
  // order, the second item is taken.
  const newest = (state.productIdToCompositeIds[product.id] ?? [])
    .map(id => state.compositeLineItems[id])
    .findLast(item => item && item.packs > 0);
  const chosen = options ?? newest?.options;
  const packs = getPacks(state, product, chosen);
  // Goes through `setPacks`, so a decrease runs the checks in `change` too. With nothing in the
  // cart the state stays as it is, and no -1 is asked for.
  return packs > 0
    ? update(actions.setPacks({product, packs: packs - 1, options: chosen}), state)
    : next(state);
};

/**
 * What the age model handles itself. Any other action inside `adultMapper` goes to this model's
 * own `update`, so a new action of the age model has to be added here to reach its slice.
 */
const ADULT_ACTIONS: readonly string[] = ['checkAdult', 'updateAgeConfirmation', 'updateEntityChecked'];

/** The same changes of packs, with the same questions before them, for features that are built of models. */
export const createProductsOperationsModel =
  ({effects, createAdultModel, createAlcoPickupModel, createPrescriptionDrugPickupModel, readCart}: Parts) =>
  (host: HostPayload = {}) => {
    // One set for each call with a host; `init` and the steps below work with the same three.
    const adultModel = createAdultModel();
    const alcoPickupModel = createAlcoPickupModel();
    const drugPickupModel = createPrescriptionDrugPickupModel();
    const askAge = embed('adult', adultModel, actions.adultMapper);
    const askStore = embed('alcoPickup', alcoPickupModel, actions.alcoPickupMapper);
    const askPharmacy = embed(
      'prescriptionDrugPickup',
      drugPickupModel,
      actions.prescriptionDrugPickupMapper,
    );

    // Asks one question at a time: age, then prescription pickup, then alcohol pickup. The first
    // that applies ends the step before the cart is touched. For alcohol with an unconfirmed age
    // and no pickup chosen, the age model gets the whole `action` to hold; once that comes back
    // through `adultMapper`, it runs here again and meets the pickup question.
    const change = (state: State, action: ReturnType<typeof actions.setPacks>): ModelUpdate<State> => {
      const {product, packs, options, onLineItemResolve, orderRetailer} = action.data;
      const prevPacks = getPacks(state, product, options);
      const needs = getNeeds(product, packs, prevPacks);
      const {isAgeConfirmed, isEntityChecked} = state.adult;
      // `isAgeConfirmed` opens the way for later products too, `isEntityChecked` for one change:
      // it is reset below.
      if (needs.age && !isAgeConfirmed && !isEntityChecked)
        return askAge(state, {
          type: 'checkAdult',
          data: {required: true, action, params: describeAgeCheck(product)},
        });
      // Whoever let this product through hasn't said anything of the next one.
      const passed = isEntityChecked ? {...state, adult: {...state.adult, isEntityChecked: false}} : state;
      // `false` in the action wins over `true` of the host, since `??` falls back on null and
      // undefined only.
      const isPossibleShortWayBack =
        action.data.isPossibleShortWayBackFromPickUpStoreSelectModalAddParams ??
        host.isPossibleShortWayBackFromPickUpStoreSelectModal;
      const stopped = {isPossibleShortWayBack, productToAdd: product};
      // Once pickup is the chosen method, neither pickup question is asked.
      if (state.shippingMethodKind !== EShippingMethodKind.PICKUP) {
        if (needs.prescriptionPickup)
          return askPharmacy(passed, {type: 'showPrescriptionDrugPickupDialog', data: stopped});
        const {sourcePickup} = host;
        const analyticsParams = sourcePickup === undefined ? undefined : {sourcePickup};
        if (needs.alcoholPickup)
          return askStore(passed, {
            type: 'showAlcoPickupDialog',
            data: {...stopped, analyticsParams, orderRetailer},
          });
      }
      // The state gets no new packs here, at most the reset flag. `prevPacks` is the count from
      // before the change.
      return pair(passed, effects.addPacksEffect({product, packs, prevPacks, options, onLineItemResolve}));
    };

    return defineModel({prefix: 'productOperations'})
      .init((): ModelUpdate<State> => {
        const [adult, adultEffects] = adultModel.init();
        const [alcoPickup] = alcoPickupModel.init();
        const [prescriptionDrugPickup] = drugPickupModel.init();
        // Only the age model's starting effects are run, wrapped as in `embed`; a pickup model
        // can't rely on effects of its `init`.
        return pair({...readCart(), adult, alcoPickup, prescriptionDrugPickup}, [
          (dispatch, addOnDispose) =>
            batch([adultEffects])(inner => dispatch(actions.adultMapper(inner)), addOnDispose),
          effects.followCart(),
        ]);
      })
      .update(on => [
        on(actions.setPacks, null, change),
        on(actions.removeOne, null, removeOneReducer),
        on(actions.cartItemsChanged, null, (state, {data}) =>
          next({
            ...state,
            ...data,
            compositeLineItems: populateCompositeLineItemsWithPlannedToRemoveData(
              state,
              data.compositeLineItems,
            ),
          }),
        ),
        on(actions.adultMapper, null, (state, {data}, {update}) =>
          // Anything else is the change that waited for the answer.
          ADULT_ACTIONS.includes(data.type) ? askAge(state, data) : update(data, state),
        ),
        on(actions.alcoPickupMapper, null, (state, {data}) => askStore(state, data)),
        on(actions.prescriptionDrugPickupMapper, null, (state, {data}) => askPharmacy(state, data)),
        // Whoever embeds the model acts on these.
        on(actions.productAddRequest, null, state => next(state)),
        on(actions.productAdded, null, state => next(state)),
        on(actions.productIncreased, null, state => next(state)),
        on(actions.limitExceed, null, state => next(state)),
      ])
      .build();
  };

type Created<Slice> = {readonly create: CreateModel<Slice>};

/**
 * Ties the model to the cart service and to the modules that own the questions. Their `create`
 * functions are handed on uncalled, so no embedded model exists until a host builds this one.
 */
export const createProductOperationsModule = ({
  CartService,
  adultModule,
  pickupModule,
}: {
  readonly CartService: CartApi;
  readonly adultModule: {readonly Models: {readonly Adult: Created<AdultSlice>}};
  readonly pickupModule: {
    readonly Models: {readonly AlcoPickup: Created<object>; readonly PrescriptionDrugPickup: Created<object>};
  };
}) => ({
  Services: {},
  Screens: {},
  Models: models({
    ProductOperations: createProductsOperationsModel({
      effects: createCartEffects(CartService),
      createAdultModel: adultModule.Models.Adult.create,
      createAlcoPickupModel: pickupModule.Models.AlcoPickup.create,
      createPrescriptionDrugPickupModel: pickupModule.Models.PrescriptionDrugPickup.create,
      // A function, so that each `init` reads the cart as it is then, not as it was when the
      // module was put together.
      readCart: () => readCartItems(CartService),
    }),
  }),
});
