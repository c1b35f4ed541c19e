import type {TargetParams} from '../targets';
import type {EDeepLinkNavigatorType} from '../types';

/** Opens a target. An asynchronous navigator resolves when it is done. */
export type Navigator<Type extends EDeepLinkNavigatorType> = (
  params: TargetParams[Type],
) => void | Promise<void>;
export type NavigatorMap = {readonly [Type in EDeepLinkNavigatorType]?: Navigator<Type>};

export type Dispatch = <Type extends EDeepLinkNavigatorType>(
  type: Type,
  params: TargetParams[Type],
) => void | Promise<void>;

/** A target without a navigator opens the main screen, so that no link does nothing. */
export const createDeepLinkNavigationDispatcher = (
  navigators: NavigatorMap,
  openMainPage: () => void,
): {readonly dispatch: Dispatch} => ({
  dispatch: (type, params) => {
    const navigate = navigators[type];
    return navigate ? navigate(params) : openMainPage();
  },
});
