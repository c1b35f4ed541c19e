import {keepTrying} from '@lmco/core-utils';
import type {ComponentType, FunctionComponent} from 'react';
import {createElement, useEffect, useState} from 'react';
import {afterFeatures} from '../late-features';

type Load<Props> = () => Promise<ComponentType<Props>>;

/** The code of a view: it is asked for once, however many wait for it. */
const makeCode = <Props>(load: Load<Props>) => {
  let View: ComponentType<Props> | undefined;
  let coming: Promise<ComponentType<Props>> | undefined;
  return {
    get: () => View,
    bring: () => {
      coming ??= keepTrying(load).then(loaded => {
        View = loaded;
        return loaded;
      });
      return coming;
    },
  };
};

/**
 * A view whose code comes when it is first drawn, however bad the network is. Until then `Place` stands there, with the same
 * properties. React's own `lazy` can't stand in for it: where something else is drawn just as the code comes, it may
 * never show it.
 */
export const late = <Props extends object>(
  load: Load<Props>,
  Place: ComponentType<Props> = () => null,
): FunctionComponent<Props> => {
  const {get, bring} = makeCode(load);
  return props => {
    const [View, setView] = useState(() => {
      void bring();
      return get();
    });
    useEffect(() => {
      if (!View) void bring().then(loaded => setView(() => loaded));
    }, [View]);
    return createElement(View ?? Place, props);
  };
};

/**
 * For a view that nobody sees before the first screen: its code comes with the features, or at once when it is wanted. Gives
 * a hook that gives the view as soon as it is here.
 */
export const lateView = <Props extends object>(load: Load<Props>) => {
  const {get, bring} = makeCode(load);
  return (isWanted: boolean): ComponentType<Props> | undefined => {
    const [, setHere] = useState(false);
    useEffect(() => {
      if (isWanted) void bring().then(() => setHere(true));
      else afterFeatures(() => void bring());
    }, [isWanted]);
    return get();
  };
};
