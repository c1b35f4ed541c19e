import type {TargetParams} from '../targets';
import type {EDeepLinkNavigatorType} from '../types';

/** Opens a place; ends when the way there is done. */
export type Navigator<Type extends EDeepLinkNavigatorType> = (
  params: TargetParams[Type],
) => void | Promise<void>;
export type NavigatorMap = {readonly [Type in EDeepLinkNavigatorType]?: Navigator<Type>};

export type Dispatch = <Type extends EDeepLinkNavigatorType>(
  type: Type,
  params: TargetParams[Type],
) => void | Promise<void>;

/** A place that can't be opened yet leads to the main page: a link must not end in nothing. */
export const createDeepLinkNavigationDispatcher = (
  navigators: NavigatorMap,
  openMainPage: () => void,
): {readonly dispatch: Dispatch} => ({
  dispatch: (type, params) => {
    const navigate = navigators[type];
    return navigate ? navigate(params) : openMainPage();
  },
});
