import type {Env, StateProvider} from '@lmco/core-runtime';

/**
 * Makes functions that read the state of another module by its id. The selector gets `undefined` while that
 * module isn't running.
 */
export const initExternalSelector = <Public>(instanceModuleId: string) => ({
  getFromEnv:
    <S>(selector: (state: Public | undefined) => S) =>
    (env: Pick<Env, 'state'>): S =>
      selector(env.state.get(instanceModuleId) as Public | undefined),
  getFromStateProvider:
    <S>(selector: (state: Public | undefined) => S) =>
    (provider: StateProvider): S =>
      selector(provider.getStateForId(instanceModuleId)?.get() as Public | undefined),
});
