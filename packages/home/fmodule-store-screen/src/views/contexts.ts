import type {SharedValue} from '@lmco/core-animation/views';
import type {BoundModel} from '@lmco/core-models/views';
import type {ModuleHandle} from '@lmco/core-runtime';
import {type Context, createContext, type RefObject, useContext, useMemo} from 'react';
import {storeScreen} from '../ids';
import type {Msg} from '../messages';
import type {
  restaurantListSelect,
  restaurantSelect,
  restaurantsShelfEndReachedWithoutVisit,
} from '../model/model';
import type {StoreScreenState} from '../model/state';
import type {State} from '../state';

export type StoreScreenAction = ReturnType<
  typeof restaurantSelect | typeof restaurantListSelect | typeof restaurantsShelfEndReachedWithoutVisit
>;

/** A ref to the screen's model, which always has the current state. */
export const StoreScreenWithStoresContext = createContext<RefObject<
  BoundModel<StoreScreenState, StoreScreenAction>
> | null>(null);

/** Instance ID of the screen's module. */
export const StoreScreenZerp2Context = createContext<string | null>(null);

type HeaderAnimation = {
  /** Scroll position of the screen. */
  readonly scrollY: SharedValue<number>;
};

export const HeaderAnimationContext = createContext<HeaderAnimation | null>(null);

const useRequiredContext = <T>(context: Context<T | null>, complaint: string): T => {
  const value = useContext(context);
  if (value === null) throw new Error(complaint);
  return value;
};

export const useStoreScreenWithStoresContext = () =>
  useRequiredContext(StoreScreenWithStoresContext, 'StoreScreenContext has not been provided');

export const useHeaderAnimationContext = () =>
  useRequiredContext(
    HeaderAnimationContext,
    'useHeaderAnimation must be used within HeaderAnimationProvider',
  );

export const useStoreScreenModule = (instanceId: string): ModuleHandle<State, Msg> => {
  const handle = useMemo(() => storeScreen.find(instanceId), [instanceId]);
  if (!handle) throw new Error(`No main screen runs with the id ${instanceId}`);
  return handle;
};

export const useStoreScreenZerp2 = (): ModuleHandle<State, Msg> =>
  useStoreScreenModule(
    useRequiredContext(StoreScreenZerp2Context, 'StoreScreenContext has not been provided'),
  );
