import type {Effects, Update} from '@lmco/core-runtime';

type PlainEffect = {readonly type: string; readonly data?: Readonly<Record<string, unknown>>};

const flatten = (effects: Effects): readonly PlainEffect[] => {
  if (Array.isArray(effects)) return effects.flatMap(flatten);
  const effect = effects as PlainEffect;
  return [effect.type === 'core-runtime/DISPATCH' ? (effect.data?.msg as PlainEffect) : effect];
};

/**
 * For tests: returns the effects of an update as a flat list. A message to another module is returned as the
 * message itself.
 */
export const listEffects = ([, effects]: Update<unknown>) => {
  const all = flatten(effects);
  return {
    types: all.map(({type}) => type),
    find: (type: string) => all.find(effect => effect.type === type)?.data,
  };
};
