import type {AnswerType, Effects, Result, SpawnAnswer} from '@lmco/core-runtime';
import type {ShipAddress} from '@lmco/core-utils';

/** Parts of the main screen that have their own instance, in the order in which they start. */
export const SUBMODULES = ['heroBanner', 'widgets', 'comboLunch', 'restaurants'] as const;
export type SubmoduleName = (typeof SUBMODULES)[number];

export type SpawnResult = Result<{readonly instanceId: string}, {readonly moduleId: string}>;

/** The address that an instance was started for. */
export type SpawnExtra = {readonly addressKey: string};

export type SpawnConditions = {readonly isBusinessLunchEnabled: boolean};

export type Submodule = {
  readonly spawn: (request: {
    readonly address: ShipAddress;
    readonly resultMsg: AnswerType<SpawnAnswer<SpawnExtra>>;
    readonly extra: SpawnExtra;
  }) => Effects;
  /** Without it, the screen always has this part. */
  readonly shouldSpawn?: (conditions: SpawnConditions) => boolean;
};

const submodules = new Map<SubmoduleName, Submodule>();

/**
 * Features call this in their `register.ts` to add a part to the main screen. Parts without a registration
 * are left out.
 */
export const regStoreScreenSubmodule = (name: SubmoduleName, submodule: Submodule): void => {
  submodules.set(name, submodule);
};

/** Returns how to start a part, or `undefined` if the screen doesn't have it. */
export const findSubmodule = (name: SubmoduleName, conditions: SpawnConditions): Submodule | undefined => {
  const submodule = submodules.get(name);
  return submodule && (submodule.shouldSpawn?.(conditions) ?? true) ? submodule : undefined;
};
