import type {ReactNode} from 'react';
import {getContributions, getScreenTitle, type StackKey} from '../registry';
import type {RouteParams, ScreenDeclaration, StackNavigator} from '../types';

import {getLazyScreen} from './lazy-screen';

type Params = Readonly<Record<string, RouteParams>>;
const NO_PARAMS: Params = {};

const renderDeclaration = (
  declaration: ScreenDeclaration,
  {Screen}: StackNavigator,
  params: Params,
): ReactNode => {
  const {name, options, initialParams} = declaration;
  return (
    <Screen
      key={name}
      name={name}
      component={getLazyScreen(declaration)}
      options={() => ({...options, title: getScreenTitle(declaration)})}
      initialParams={params[name] ? {...initialParams, ...params[name]} : initialParams}
    />
  );
};

/**
 * Returns the screens that features registered for a stack, in the order of registration. `params` are
 * additional parameters by screen name.
 */
export const useRenderScreens = (
  stackKey: StackKey,
  navigator: StackNavigator,
  params: Params = NO_PARAMS,
): readonly ReactNode[] | undefined => {
  const contributions = getContributions(stackKey);
  if (contributions.length === 0) return undefined;
  return contributions.map(contribution => {
    if (typeof contribution === 'function') return contribution(navigator);
    const declarations = contribution as unknown as ScreenDeclaration | readonly ScreenDeclaration[];
    return [declarations]
      .flat()
      .map(declaration => renderDeclaration(declaration as ScreenDeclaration, navigator, params));
  });
};
