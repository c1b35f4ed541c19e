import type {Action, Atom, Model, ModelEffect, ReadableAtom} from '@lmco/core-models';
import {atom, createAction, defineModel, next, pair} from '@lmco/core-models';
import {models} from '@lmco/core-runtime';
import {checkOrOpenAdultDialogZerp2} from '../api';
import type {AgeCheck} from '../check';

// The age check for features that are built with models.

export const EAdultActionTypes = {
  CheckAdult: 'checkAdult',
  UpdateAgeConfirmation: 'updateAgeConfirmation',
  UpdateEntityChecked: 'updateEntityChecked',
} as const;

type CheckParams = AgeCheck<unknown>;

export const checkAdult = createAction(
  EAdultActionTypes.CheckAdult,
  (required: boolean, action: Action, params: CheckParams) => ({required, action, params}),
);
export const updateAgeConfirmation = createAction(
  EAdultActionTypes.UpdateAgeConfirmation,
  (isAgeConfirmed: boolean) => ({isAgeConfirmed}),
);
export const updateEntityChecked = createAction(
  EAdultActionTypes.UpdateEntityChecked,
  (isEntityChecked: boolean) => ({isEntityChecked}),
);

export type AdultModelState = {
  readonly isAgeConfirmed: boolean;
  /** The next action has passed the check. Each action is checked separately. */
  readonly isEntityChecked: boolean;
};
export type AdultModel = Model<AdultModelState, Action>;

type Confirmation = {readonly isAgeConfirmed: boolean};

export type AdultRepository = {
  readonly isAgeConfirmed: () => boolean;
  readonly getState: () => Atom<Confirmation>;
  readonly setState: (isAgeConfirmed: boolean) => void;
};

export const createAdultRepository = (): AdultRepository => {
  const state = atom<Confirmation>({isAgeConfirmed: false});
  return {
    isAgeConfirmed: () => state.deref().isAgeConfirmed,
    getState: () => state,
    setState: isAgeConfirmed => {
      if (state.deref().isAgeConfirmed !== isAgeConfirmed) state.reset({...state.deref(), isAgeConfirmed});
    },
  };
};

export type AdultEffects = {
  readonly initEffect: () => ModelEffect;
  readonly syncConfirmAgeEffect: (isAgeConfirmed: boolean) => ModelEffect;
  readonly confirmAgeEffect: (action: Action, params: CheckParams) => ModelEffect;
  readonly dispatchAction: (action: Action) => ModelEffect;
};

export const createAdultEffects = (repository: AdultRepository): AdultEffects => ({
  initEffect: () => (dispatch, addOnDispose) =>
    addOnDispose(
      repository.getState().subscribe(({isAgeConfirmed}) => dispatch(updateAgeConfirmation(isAgeConfirmed))),
    ),
  syncConfirmAgeEffect: isAgeConfirmed => () => repository.setState(isAgeConfirmed),
  confirmAgeEffect: (action, params) => dispatch =>
    checkOrOpenAdultDialogZerp2(params, () => {
      dispatch(updateEntityChecked(true));
      dispatch(action);
    }),
  dispatchAction: action => dispatch => dispatch(action),
});

export const createAdultModel =
  ({initEffect, syncConfirmAgeEffect, confirmAgeEffect, dispatchAction}: AdultEffects) =>
  (isAgeConfirmed: boolean): AdultModel =>
    defineModel({prefix: 'adult'})
      .init(() => pair<AdultModelState>({isAgeConfirmed, isEntityChecked: false}, initEffect()))
      .update(on => [
        on(updateAgeConfirmation, null, (state, {data}) =>
          data.isAgeConfirmed === state.isAgeConfirmed
            ? next(state)
            : pair(
                {...state, isAgeConfirmed: data.isAgeConfirmed},
                syncConfirmAgeEffect(data.isAgeConfirmed),
              ),
        ),
        on(updateEntityChecked, null, (state, {data}) =>
          next(
            data.isEntityChecked === state.isEntityChecked
              ? state
              : {...state, isEntityChecked: data.isEntityChecked},
          ),
        ),
        on(checkAdult, null, (state, {data: {required, action, params}}) =>
          !required || state.isAgeConfirmed
            ? pair(state, dispatchAction(action))
            : pair({...state, isEntityChecked: false}, confirmAgeEffect(action, params)),
        ),
      ])
      .build() as unknown as AdultModel;

export type CheckAdultContainer = {readonly getState: () => ReadableAtom<Confirmation>};

export const createAdultModule = ({checkAdult: container}: {readonly checkAdult: CheckAdultContainer}) => {
  const repository = createAdultRepository();
  const syncConfirmation = ({isAgeConfirmed}: Confirmation) => repository.setState(isAgeConfirmed);
  container.getState().subscribe(syncConfirmation);
  const create = createAdultModel(createAdultEffects(repository));
  return {
    Screens: {},
    Services: {},
    Models: models({Adult: () => create(repository.isAgeConfirmed())}),
  };
};
