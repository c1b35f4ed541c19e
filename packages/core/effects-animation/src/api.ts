import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';
import type {LayoutAnimationConfig} from 'react-native';

export type RunAfterInteractions<Extra = unknown> = {
  readonly resultMsg: AnswerType<{readonly extra: Extra}>;
  readonly timeout?: number;
  readonly extra?: Extra;
};

export const effects = e.effects(
  {
    RunAfterInteractionsWithTimeout: e.payload<RunAfterInteractions>(),
    ConfigureNextLayoutAnimation: e.payload<LayoutAnimationConfig>(),
  },
  'effects-animation',
);

/** Answers when running screen transitions have ended, or after 700 ms. */
export const makeRunAfterInteractionsWithTimeoutEffect = <Extra = unknown>(
  data: RunAfterInteractions<Extra>,
) => effects.RunAfterInteractionsWithTimeout(data as RunAfterInteractions);

export const makeConfigureNextLayoutAnimationEffect = effects.ConfigureNextLayoutAnimation;
