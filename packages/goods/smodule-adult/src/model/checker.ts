import type {Action, Helpers, ModelEffects, ModelUpdate} from '@lmco/core-models';
import {batch, pair} from '@lmco/core-models';
import type {AgeCheck} from '../check';
import type {AdultModel, AdultModelState} from './adult-model';
import {checkAdult, EAdultActionTypes} from './adult-model';

type StateAccess<State> = {
  readonly extract: (state: State) => AdultModelState;
  readonly merge: (state: State, adult: AdultModelState) => State;
  /** Wraps an action of the adult model in an action of the host model. */
  readonly mapper: (action: Action) => Action;
};

type Handler<State, A> = (state: State, action: A) => ModelUpdate<State>;

type Decision<State> = {
  readonly required: boolean;
  readonly params: AgeCheck<unknown>;
  readonly handle: () => ModelUpdate<State>;
};

/** Says whether an action needs the check, and what it does after passing it. */
export type DecideIfAllowed<State, A> = (
  required: boolean,
  params: AgeCheck<unknown>,
  handler: Handler<State, A>,
) => Decision<State>;

const ADULT_ACTIONS: readonly string[] = Object.values(EAdultActionTypes);

/** Adds the age check to the actions of a model whose state contains an adult model. */
export const createAdultChecker = <State>({extract, merge, mapper}: StateAccess<State>) => {
  const runAdultModel = (model: AdultModel, state: State, action: Action): ModelUpdate<State> => {
    const before = extract(state);
    const [adult, effects] = model.update(action, before);
    const mapped: ModelEffects = (dispatch, addOnDispose) =>
      batch([effects])(inner => dispatch(mapper(inner)), addOnDispose);
    return pair(adult === before ? state : merge(state, adult), mapped);
  };

  return {
    /** The host's handler for the actions that `mapper` creates. */
    mapAdultModel:
      (model: AdultModel) =>
      (state: State, {data}: {readonly data: Action}, {update}: Helpers<State>): ModelUpdate<State> =>
        // Any other action is the one that has waited for the check.
        ADULT_ACTIONS.includes(data.type) ? runAdultModel(model, state, data) : update(data, state),

    withAdultCheck:
      <A extends Action>(
        model: AdultModel,
        decideOn: (state: State, action: A, decide: DecideIfAllowed<State, A>) => Decision<State>,
      ): Handler<State, A> =>
      (state, action) => {
        const adult = extract(state);
        // The check was passed for this action, not for the next one.
        const passed = adult.isEntityChecked ? merge(state, {...adult, isEntityChecked: false}) : state;
        const {required, params, handle} = decideOn(passed, action, (isRequired, check, handler) => ({
          required: isRequired,
          params: check,
          handle: () => handler(passed, action),
        }));
        return adult.isEntityChecked || adult.isAgeConfirmed || !required
          ? handle()
          : runAdultModel(model, state, checkAdult(required, action, params));
      },
  };
};
