import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {keepTrying} from '@lmco/core-utils';
import {selectIsAuthorizedFromStateProvider} from '@lmco/smodule-auth';
import {lazy, memo, Suspense} from 'react';
import {CarouselPlace} from './carousel-place';
import type {CarouselProps} from './carousel-props';

const Loaded = lazy(() =>
  keepTrying(async () => ({default: (await import('./carousel')).GoalsBannersCarousel})),
);

const authorization = createMemo(() => selectIsAuthorizedFromStateProvider(stateProvider));

/** Its code comes after the first screen, and only for customers: guests have no goals yet. */
export const GoalsBannersCarousel = memo((props: CarouselProps) =>
  useSignal(authorization).state ? (
    <Suspense fallback={<CarouselPlace {...props} />}>
      {/* Another store has other goals. */}
      <Loaded key={props.flags.storeId} {...props} />
    </Suspense>
  ) : null,
);
