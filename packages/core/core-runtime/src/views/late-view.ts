import {keepTrying} from '@lmco/core-utils';
import type {ComponentType} from 'react';
import {useEffect, useState} from 'react';
import {afterFeatures} from '../late-features';

/**
 * For a view that nobody sees before the first screen: its code comes with the features, or at once when it is wanted. Gives
 * a hook that gives the view as soon as it is here. React's own `lazy` shows nothing in the frame that asks for it, and may
 * hold the view back for a third of a second more.
 */
export const lateView = <Props extends object>(load: () => Promise<ComponentType<Props>>) => {
  let View: ComponentType<Props> | undefined;
  let coming: Promise<void> | undefined;
  const bring = () => {
    coming ??= keepTrying(load).then(loaded => {
      View = loaded;
    });
    return coming;
  };
  return (isWanted: boolean): ComponentType<Props> | undefined => {
    const [, setHere] = useState(false);
    useEffect(() => {
      if (isWanted) void bring().then(() => setHere(true));
      else afterFeatures(() => void bring());
    }, [isWanted]);
    return View;
  };
};
