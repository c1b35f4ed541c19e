import {useSpawnedModule} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useAdsModuleHeight} from '@lmco/fmodule-ads/views';
import type {FeatureWidgetsState} from '@lmco/fmodule-widgets';
import {useHasStadiumBanner} from '@lmco/smodule-stadiums/views';
import {DEBT_BANNER_HEIGHT} from '@lmco/smodule-user-debt';
import {useHasDebt} from '@lmco/smodule-user-debt/views';
import {useCallback, useRef} from 'react';
import type {Msg} from '../messages';
import type {State} from '../state';
import type {SearchPlace} from './measures';
import {calculatePositionY} from './measures';

const findSearchPlace = (hasWidgets: boolean, widgetsState: FeatureWidgetsState): SearchPlace => {
  if (!hasWidgets || widgetsState === 'new_widget_bottom') return 'belowAddress';
  // The redesigned shortcuts are the end of the address card.
  return widgetsState === 'old_widgets' ? 'belowWidgets' : 'apart';
};

const select = ({data}: State) => ({
  address: data.shippingAddress,
  // Guests have no shortcuts.
  hasWidgets: data.isAuthorized && data.widgetsInstanceId !== null,
  widgetsInstId: data.widgetsInstanceId,
  widgetsState: data.flags.featureWidgetsState,
  heroBannerInstId: data.isHeroBannerAvailable ? data.heroBannerAdsInstanceId : undefined,
  searchLabel: data.flags.isSearchBarRedesignEnabled ? data.multisearchLabel : '',
});

/**
 * The data of the screen that the header needs. Other changes of the screen, such as each newly visible
 * shelf, don't re-render the header.
 */
export const useHeaderData = (instanceId: string) => {
  const last = useRef<ReturnType<typeof select>>(undefined);
  const selector = useCallback((state: State) => {
    const selected = select(state);
    if (!last.current || !shallowEqual(last.current, selected)) last.current = selected;
    return last.current;
  }, []);
  const [data, dispatch] = useSpawnedModule<State, Msg, ReturnType<typeof select>>(instanceId, selector);
  const heroBannerHeight = useAdsModuleHeight({instanceID: data.heroBannerInstId});
  return {
    ...data,
    searchPlace: findSearchPlace(data.hasWidgets, data.widgetsState),
    dispatch,
    heroBannerHeight,
  };
};

/** Returns the offset of the search in the list. */
export const useSearchPositionY = (instanceId: string): number => {
  const {hasWidgets, widgetsState} = useHeaderData(instanceId);
  const {styles} = useStyles(stylesheet);
  const hasDebt = useHasDebt();
  const isShowFoodAtTheStadiumBanner = useHasStadiumBanner();
  return calculatePositionY({
    // The banner is below the search.
    isHeroBannerAvailable: false,
    heroBannerHeight: 0,
    isAuth: hasWidgets,
    featureWidgetsState: widgetsState,
    isShowFoodAtTheStadiumBanner,
    debtBannerHeight: hasDebt ? DEBT_BANNER_HEIGHT : 0,
    top: styles.top.paddingTop,
  });
};

const stylesheet = createStyleSheet((_, {insets}) => ({top: {paddingTop: insets.top}}));
