import {isEqual} from '@lmco/core-utils';
import {Fragment, type PropsWithChildren, useEffect, useRef, useState} from 'react';

interface TabRoute {
  readonly key: string;
  readonly title?: string;
}

interface HotFixProps extends PropsWithChildren {
  routes: readonly TabRoute[];
}

/** On iOS the pager keeps its old pages when the routes change, so it must be mounted again. */
const makeHotFix =
  (hasChanged: (previous: readonly TabRoute[], next: readonly TabRoute[]) => boolean) =>
  ({routes, children}: HotFixProps) => {
    const [generation, setGeneration] = useState(0);
    const last = useRef(routes);
    useEffect(() => {
      const previous = last.current;
      last.current = routes;
      if (process.env.EXPO_OS !== 'ios' || !hasChanged(previous, routes)) return undefined;
      const frame = requestAnimationFrame(() => setGeneration(count => count + 1));
      return () => cancelAnimationFrame(frame);
    }, [routes]);
    return <Fragment key={generation}>{children}</Fragment>;
  };

export const IosTabViewHotFix = makeHotFix((previous, next) => !isEqual(previous, next));

/** For the cart: the pager stays mounted if only a title changes or a page is added at the end. */
export const IosTabViewKeysHotFix = makeHotFix((previous, next) =>
  previous.some(({key}, index) => next[index]?.key !== key),
);
