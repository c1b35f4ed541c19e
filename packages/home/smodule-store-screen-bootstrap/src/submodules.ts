import type {AnswerType, Effects, Result, SpawnAnswer} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';

/** The parts of the main page that have an instance of their own, in the order in which they are started. */
export const SUBMODULES = ['heroBanner', 'widgets', 'comboLunch', 'restaurants'] as const;
export type SubmoduleName = (typeof SUBMODULES)[number];

export type SpawnResult = Result<{readonly instanceId: string}, {readonly moduleId: string}>;

/** Tells for which address an instance was started. */
export type SpawnExtra = {readonly addressKey: string};

export type SpawnConditions = {readonly isBusinessLunchEnabled: boolean};

export type Submodule = {
  readonly spawn: (request: {
    readonly address: ShipAddress;
    readonly resultMsg: AnswerType<SpawnAnswer<SpawnExtra>>;
    readonly extra: SpawnExtra;
  }) => Effects;
  /** Without it the part always belongs to the page. */
  readonly shouldSpawn?: (conditions: SpawnConditions) => boolean;
};

const submodules = new Map<SubmoduleName, Submodule>();

/** A feature that has a part of the main page says so in its register.ts. The page does without the others. */
export const regStoreScreenSubmodule = (name: SubmoduleName, submodule: Submodule): void => {
  submodules.set(name, submodule);
};

/** What starts a part; nothing for one that doesn't belong to the page. */
export const findSubmodule = (name: SubmoduleName, conditions: SpawnConditions): Submodule | undefined => {
  const submodule = submodules.get(name);
  return submodule && (submodule.shouldSpawn?.(conditions) ?? true) ? submodule : undefined;
};
