import {runDuringRender} from '@lmco/core-runtime/views';
import type {ComponentType, DependencyList, ReactNode} from 'react';
import {createContext, useContext, useEffect, useRef} from 'react';
import type {Action, Model} from '../model';
import type {CreateModel, Store} from '../store';
import {defaultSelector, useAtom, useStableValue} from './hooks';

/** Creates the stores of the components below the provider. */
export const StoreContext = createContext<CreateModel | null>(null);

export const createStoreProvider =
  (createModel: CreateModel) =>
  ({children}: {readonly children?: ReactNode}) => (
    <StoreContext.Provider value={createModel}>{children}</StoreContext.Provider>
  );

export type BoundModel<State, A extends Action> = {
  readonly state: State;
  readonly dispatch: (action: A) => void;
};

const NO_DEPS: DependencyList = [];

/** Runs a model for the component, and a new one when `deps` change. The caller must dispose the last one. */
export const useModelBase = <State, A extends Action>(
  makeModel: () => Model<State, A>,
  deps: DependencyList = NO_DEPS,
): BoundModel<State, A> & Pick<Store<State, A>, 'dispose'> => {
  const createModel = useContext(StoreContext);
  if (createModel === null) throw new Error('A view with a model needs a store provider above it');
  const store = useStableValue(() => runDuringRender(() => createModel(makeModel())), deps);
  const shown = useRef(store);
  useEffect(() => {
    if (shown.current !== store) shown.current.dispose();
    shown.current = store;
  }, [store]);
  const [state] = useAtom(store.state, defaultSelector<State>, deps);
  return {state, dispatch: store.dispatch, dispose: store.dispose};
};

/** Like `useModelBase`, but disposes the model when the component unmounts. */
export const useModel = <State, A extends Action>(
  makeModel: () => Model<State, A>,
  deps?: DependencyList,
): BoundModel<State, A> => {
  const {state, dispatch, dispose} = useModelBase(makeModel, deps);
  const latest = useRef(dispose);
  latest.current = dispose;
  useEffect(() => () => latest.current(), []);
  return {state, dispatch};
};

type AnyBoundModel = {readonly state: unknown; readonly dispatch: (action: never) => void};
type OwnProps<Props> = Omit<Props, keyof AnyBoundModel>;
type ModelFor<Props extends AnyBoundModel> = Model<
  Props['state'],
  Parameters<Props['dispatch']>[0] extends infer A extends Action ? A : never
>;

/** Returns a component that runs its own model, created from its props. */
export const bindWithModel = <Props extends AnyBoundModel>(
  View: ComponentType<Props>,
  makeModel: (props: OwnProps<Props>) => ModelFor<Props>,
  getDeps: (props: OwnProps<Props>) => DependencyList = () => NO_DEPS,
) =>
  function BoundWithModel(props: OwnProps<Props>) {
    const bound = useModel(() => makeModel(props), getDeps(props));
    return <View {...({...props, ...bound} as unknown as Props)} />;
  };
