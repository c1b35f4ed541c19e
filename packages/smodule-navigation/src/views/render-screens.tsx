/*
 * Turns what features contributed to a stack into screens for that stack's navigator. A
 * contribution is either a function, which gets the navigator and draws for itself, or one or more
 * declarations, which are drawn here.
 */
import type {ReactNode} from 'react';
import {getContributions, type StackKey, titleOf} from '../registry';
import type {ScreenDeclaration, StackNavigator} from '../types';
import {screenOf} from './lazy-screen';

const renderDeclaration = (declaration: ScreenDeclaration, {Screen}: StackNavigator): ReactNode => {
  const {name, options, initialParams} = declaration;
  // The title is written after the declaration's own options, so it wins over a `title` among
  // them.
  return (
    <Screen
      key={name}
      name={name}
      component={screenOf(declaration)}
      options={() => ({...options, title: titleOf(declaration)})}
      initialParams={initialParams}
    />
  );
};

/** The screens that features contributed to a stack, in the order of their registration. */
export const useRenderScreens = (
  stackKey: StackKey,
  navigator: StackNavigator,
): readonly ReactNode[] | undefined => {
  const contributions = getContributions(stackKey);
  if (contributions.length === 0) return undefined;
  return contributions.map(contribution => {
    if (typeof contribution === 'function') return contribution(navigator);
    const declarations = contribution as unknown as ScreenDeclaration | readonly ScreenDeclaration[];
    // One declaration and a list take the same way: `A` becomes `[A]`, and `[A, B]` is wrapped and
    // flattened back to `[A, B]`.
    return [declarations]
      .flat()
      .map(declaration => renderDeclaration(declaration as ScreenDeclaration, navigator));
  });
};
