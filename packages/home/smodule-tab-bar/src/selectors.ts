import type {StateProvider} from '@lmco/core-runtime';
import {favoritesDotsInstanceModuleId} from '@lmco/smodule-favorites-announcement-dots';
import type {State} from './state';

export const selectCurrentTabTitle = (state: State): string => state.data.analyticParams.currentTabTitle;

export const selectTabbarState = (state: State, provider: StateProvider) => {
  const {isNewFavoritesEnabled, chosenVertical, isB2bProfile} = state.data;
  const dots = provider.getStateForId(favoritesDotsInstanceModuleId)?.get();
  return {
    isNewFavoritesEnabled,
    isRedEllipseVisible: false,
    isEllipseShowedForFavoritesTab: dots?.shouldShowAnnouncementDot ?? false,
    vertical: chosenVertical,
    isB2bProfile,
  };
};

export type TabbarProps = ReturnType<typeof selectTabbarState>;
