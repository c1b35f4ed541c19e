import {homeTabsName} from '@lmco/smodule-navigation';
import {t} from './texts';

export const HOME_TABS_SCREEN_NAME = homeTabsName;
export const HOME_TAB = 'HomeStack';
export const CATALOG_TAB = 'CATALOG_STACK';
export const FAVORITES_TAB = 'FavoriteStack';
export const PROFILE_TAB = 'ProfileStack';

export type TabName = typeof HOME_TAB | typeof CATALOG_TAB | typeof FAVORITES_TAB | typeof PROFILE_TAB;

/** What the chosen store sells. The home tab is named after it. */
export type Vertical = 'grocery' | 'restaurant' | 'pharm';

export type TabTitles = Readonly<Record<string, string>>;

/** The visible titles of the tabs, by route name. */
export const getTabTitles = (vertical: Vertical, isB2bProfile: boolean): Record<TabName, string> => ({
  [HOME_TAB]: t(vertical),
  [CATALOG_TAB]: t('catalog'),
  [FAVORITES_TAB]: t('favorites'),
  [PROFILE_TAB]: t(isB2bProfile ? 'b2bProfile' : 'profile'),
});
