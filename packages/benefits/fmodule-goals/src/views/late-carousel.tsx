import {createMemo, stateProvider} from '@lmco/core-runtime';
import {lateComponent, useSignal} from '@lmco/core-runtime/views';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {memo} from 'react';
import {CarouselSkeleton} from './carousel-place';
import type {CarouselProps} from './carousel-props';

const Loaded = lateComponent(async () => (await import('./carousel')).GoalsBannersCarousel, CarouselSkeleton);

const authorization = createMemo(() => selectIsAuthorizedFromStateProvider(stateProvider));

/**
 * Its code loads after the first screen, and only for signed-in customers, because guests have no goals yet.
 */
export const GoalsBannersCarousel = memo((props: CarouselProps) =>
  useSignal(authorization).state ? (
    // Another store has other goals, so the carousel starts again.
    <Loaded key={props.flags.storeId} {...props} />
  ) : null,
);
