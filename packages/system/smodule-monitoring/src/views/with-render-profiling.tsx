import type {ComponentType, FunctionComponent} from 'react';
import {useEffect, useState} from 'react';
import {measure} from '../performance';

/** Returns the same view, which reports how long it took until the customer saw it. */
export const withRenderProfiling = <Props extends object>(
  View: ComponentType<Props>,
  name = View.displayName || View.name,
): FunctionComponent<Props> => {
  const Profiled = (props: Props) => {
    const [reportShown] = useState(() => measure(`render ${name}`));
    useEffect(reportShown, [reportShown]);
    return <View {...props} />;
  };
  Profiled.displayName = name;
  return Profiled;
};
