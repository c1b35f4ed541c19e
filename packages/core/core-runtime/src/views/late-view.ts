import {retryUntilSuccess} from '@lmco/core-utils';
import type {ComponentType, FunctionComponent} from 'react';
import {createElement, useEffect, useState} from 'react';
import {runAfterLateFeatures} from '../late-features';

type Load<Props> = () => Promise<ComponentType<Props>>;

/** The code of a component, which is loaded only once. */
const makeLateCode = <Props>(load: Load<Props>) => {
  let View: ComponentType<Props> | undefined;
  let coming: Promise<ComponentType<Props>> | undefined;
  return {
    get: () => View,
    loadOnce: () => {
      coming ??= retryUntilSuccess(load).then(loaded => {
        View = loaded;
        return loaded;
      });
      return coming;
    },
  };
};

/**
 * A component whose code is loaded on first render, with retries while the network is down. Until then
 * `Placeholder` is rendered with the same props. React's own `lazy` can't replace it: if something else
 * renders at the moment when the code arrives, `lazy` may never show the component.
 */
export const lateComponent = <Props extends object>(
  load: Load<Props>,
  Placeholder: ComponentType<Props> = () => null,
): FunctionComponent<Props> => {
  const {get, loadOnce} = makeLateCode(load);
  return props => {
    const [View, setView] = useState(() => {
      void loadOnce();
      return get();
    });
    useEffect(() => {
      if (!View) void loadOnce().then(loaded => setView(() => loaded));
    }, [View]);
    return createElement(View ?? Placeholder, props);
  };
};

/**
 * For a component that isn't visible before the first screen. Its code is loaded after the late features, or
 * at once when `isWanted` is true. Returns a hook that returns the component when it has loaded.
 */
export const makeLateComponentHook = <Props extends object>(load: Load<Props>) => {
  const {get, loadOnce} = makeLateCode(load);
  return (isWanted: boolean): ComponentType<Props> | undefined => {
    const [, setHere] = useState(false);
    useEffect(() => {
      if (isWanted) void loadOnce().then(() => setHere(true));
      else runAfterLateFeatures(() => void loadOnce());
    }, [isWanted]);
    return get();
  };
};
