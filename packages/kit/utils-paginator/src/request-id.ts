import type {Effect, Effects} from '@lmco/core-runtime';
import {EffectType, MAP_EFFECT_TYPE} from '@lmco/core-runtime';

type RequestEffectData = {
  readonly msg?: {
    readonly data?: {readonly path?: unknown; readonly invoker?: unknown; readonly requestId?: string};
  };
  readonly originEffect?: Effects;
};

/**
 * Adds an id to all HTTP requests among the effects that have none. A request can be cancelled only by its
 * id.
 */
export const withRequestId = (effects: Effects, requestId: string): Effects => {
  if (typeof effects === 'function') return effects;
  if (Array.isArray(effects)) return effects.map(effect => withRequestId(effect, requestId));
  const effect = effects as Effect<string, RequestEffectData>;
  const {data} = effect;
  switch (effect.type) {
    case MAP_EFFECT_TYPE:
      return {...effect, data: {...data, originEffect: withRequestId(data?.originEffect ?? [], requestId)}};
    case EffectType.DISPATCH:
    case EffectType.DELAYED_DISPATCH: {
      const request = data?.msg?.data;
      if (request?.path === undefined || request.invoker === undefined) return effect;
      if (request.requestId !== undefined) return effect;
      return {...effect, data: {...data, msg: {...data?.msg, data: {...request, requestId}}}};
    }
    default:
      return effect;
  }
};
