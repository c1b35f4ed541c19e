import {bringCode} from './late-code';
import {bringFeatures} from './late-features';

type Act = () => void;
/** What a module's late file exports. A file with several definitions exports none and registers them itself. */
type Room<Definition> = {readonly moduleDefinition?: Definition};
type Load<Definition = unknown> = () => Promise<Room<Definition>>;

const loaders = new Map<string, Load>();

/** Modules that most customers come to: their code is fetched ahead. */
export const neededSoon = new Set<string>();

/**
 * For a module that the first screen doesn't need: its code comes when it is first spawned by an effect or by
 * `spawnLate`, or with `preload` as soon as the customer has something to look at.
 */
export const regModuleLoader = (
  definitionId: string,
  load: Load,
  {preload = false}: {readonly preload?: boolean} = {},
): void => {
  loaders.set(definitionId, load);
  if (preload) neededSoon.add(definitionId);
};

/** Messages and starts that wait for a module's code, by the definition's id and in their order. */
const coming = new Map<string, Act[]>();

/** For a definition of which nothing is known yet: its feature may not have registered. */
const loadWithFeatures = (definitionId: string): Load | undefined => {
  const features = bringFeatures();
  return (
    features &&
    (async () => {
      await features;
      return (await loaders.get(definitionId)?.()) ?? {};
    })
  );
};

/** Begins to load a definition, unless it is loading already. Gives nothing where no loader is registered. */
export const callForModule = (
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
  bringCode(load)
    .then(({moduleDefinition}) => moduleDefinition && receive(moduleDefinition))
    .catch(report)
    .then(() => {
      coming.delete(definitionId);
      // Where the code didn't come, they meet no module, as with any id that nobody runs under.
      for (const act of acts) act();
    });
  return acts;
};

/** The acts that wait for the module of an instance, while its code is on its way. */
export const waitingFor = (instanceId: string): Act[] | undefined => {
  for (const [definitionId, acts] of coming) if (instanceId.startsWith(`${definitionId}-`)) return acts;
  return undefined;
};
