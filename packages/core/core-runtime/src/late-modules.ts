import {loadCodeWithRetries} from './late-code';
import {loadLateFeatures} from './late-features';

type Act = () => void;
/**
 * The exports of a file with a late module. A file with several definitions exports none and registers them
 * itself.
 */
type LateModuleExports<Definition> = {readonly moduleDefinition?: Definition};
type Load<Definition = unknown> = () => Promise<LateModuleExports<Definition>>;

const loaders = new Map<string, Load>();

/** Modules that most customers open, so their code is preloaded. */
export const modulesToPreload = new Set<string>();

/**
 * Registers the loader of a module that the first screen doesn't need. Its code is loaded when the module is
 * first spawned by an effect or by `spawnLate`, or with `preload` soon after the first screen is shown.
 */
export const regModuleLoader = (
  definitionId: string,
  load: Load,
  {preload = false}: {readonly preload?: boolean} = {},
): void => {
  loaders.set(definitionId, load);
  if (preload) modulesToPreload.add(definitionId);
};

/** Messages and spawns that wait for the code of a module: by definition id, in order of arrival. */
const coming = new Map<string, Act[]>();

export const isModuleLoading = (definitionId: string): boolean => coming.has(definitionId);

/** For an unknown definition: the late feature that registers its loader may not have loaded yet. */
const loadWithFeatures = (definitionId: string): Load | undefined => {
  const features = loadLateFeatures();
  return (
    features &&
    (async () => {
      await features;
      return (await loaders.get(definitionId)?.()) ?? {};
    })
  );
};

/** Starts to load a definition unless it is loading already. Returns `undefined` if it has no loader. */
export const startLoadingModule = (
  definitionId: string,
  receive: (definition: unknown) => void,
  report: (error: unknown) => void,
): Act[] | undefined => {
  const known = coming.get(definitionId);
  if (known) return known;
  const load = loaders.get(definitionId) ?? loadWithFeatures(definitionId);
  if (!load) return undefined;
  const acts: Act[] = [];
  coming.set(definitionId, acts);
  loadCodeWithRetries(load)
    .then(({moduleDefinition}) => moduleDefinition && receive(moduleDefinition))
    .catch(report)
    .then(() => {
      coming.delete(definitionId);
      // If the code failed to load, these calls find no instance and fail like those for any unknown id.
      for (const act of acts) act();
    });
  return acts;
};

/** The calls that wait for the code of this instance's module, if the code is loading. */
export const findQueuedCalls = (instanceId: string): Act[] | undefined => {
  for (const [definitionId, acts] of coming) if (instanceId.startsWith(`${definitionId}-`)) return acts;
  return undefined;
};
