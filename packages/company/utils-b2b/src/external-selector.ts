import type {Env, StateProvider} from '@lmco/core-runtime';

/** Reads what a module shows, for neighbours that know only its address. Nothing while it doesn't run. */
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
