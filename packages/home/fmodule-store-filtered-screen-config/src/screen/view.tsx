import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {
  configuratePresentationPartForRenderStores,
  getListTitle,
  isSearchOffered,
  type PresentedStore,
} from '@lmco/fmodule-store-filtered-screen';
import {
  FakeSearch,
  ListHeader,
  ListSheet,
  RedesignHeader,
  Search,
  StoreList,
} from '@lmco/fmodule-store-filtered-screen/views';
import {type BoundScreenProps, connectToRoute} from '@lmco/smodule-navigation/views';
import {useMemo} from 'react';
import {View} from 'react-native';
import {JobsCarouselSFS} from '../sections/job-carousel/view';
import {QuickFiltersSFS} from '../sections/quick-filters/view';
import {ShippingMethodSwitcher} from '../sections/shipping-method-switch/view';
import {t} from '../texts';
import type {Msg} from './messages';
import {moduleDefinition} from './module';
import {SectionsPlaceholder} from './placeholder';
import {selectPresentationState} from './presentation';
import {findInstance, type ScreenSection} from './state';
import {useActions} from './use-actions';

export {t} from '../texts';

type SectionProps = {
  readonly section: ScreenSection;
  readonly storeType: string;
  readonly testID: string;
};

/**
 * A section above the list of stores, hidden until its instance has started. The screen ends the instance.
 */
const Section = ({section: {type, instId}, storeType, testID}: SectionProps) => {
  if (instId === undefined) return null;
  const sectionProps = {
    instanceID: instId,
    addOnDisposeCallback: noop,
    storeType,
    testID: `${testID}-${type}`,
  };
  switch (type) {
    case 'ShippingMethodSwitch':
      return <ShippingMethodSwitcher {...sectionProps} />;
    case 'JobCarousel':
      return <JobsCarouselSFS {...sectionProps} />;
    case 'QuickFilters':
      return <QuickFiltersSFS {...sectionProps} />;
    // The list is drawn below all sections, with the ads between its stores.
    case 'AdsBannerCarousel':
    case 'RetailerListV2':
      return null;
  }
};

type Props = BoundScreenProps<ReturnType<typeof selectPresentationState>, Msg>;

const getRating = ({rating}: PresentedStore) => rating;
const getNoRating = () => undefined;

export const StoreFilteredScreenConfig = ({state: presentation, dispatch, route}: Props) => {
  const {styles} = useStyles(stylesheet);
  useScreenNameAnnounce(t('accessibility.screenName'));
  const actions = useActions(dispatch);
  const testID = route.name;
  const {address, title, storeType, sections, isNewSearch, isRatingShown} = presentation.state.data;
  const items = useMemo(
    () => configuratePresentationPartForRenderStores(presentation.stores, false, false),
    [presentation.stores],
  );
  const SearchField = isNewSearch ? Search : FakeSearch;
  return (
    <View style={styles.screen} testID={testID}>
      <RedesignHeader
        title={getListTitle(title, storeType)}
        address={`${address.street}, ${address.building}`}
        onBackPress={actions.handleNavigateGoBack}
        onAddressPress={actions.handleChangeAddressPress}
        testID={testID}
      />
      <StoreList
        phase={presentation.phase}
        error={presentation.error}
        items={items}
        header={
          <ListHeader>
            {isSearchOffered(storeType) && (
              <SearchField
                label={t('findInStores')}
                onPress={actions.handleNavigationToMultiretailerSearch}
              />
            )}
            {presentation.state.type === 'LOADING' && sections.length === 0 && (
              <SectionsPlaceholder storeType={storeType} />
            )}
            {sections.map(section => (
              <Section key={section.id} section={section} storeType={storeType} testID={testID} />
            ))}
          </ListHeader>
        }
        isLoadingMore={presentation.isLoadingMore}
        isRefreshing={presentation.isRefreshing}
        getRating={isRatingShown ? getRating : getNoRating}
        adsBannersInstID={findInstance(presentation.state, 'AdsBannerCarousel')}
        onStorePress={actions.handleSelectStoreWithAdultCheck}
        onStoreRender={actions.handleTrackShopRender}
        onBannersRender={actions.handleAdsVisibilityChanged}
        onEndReached={actions.handleLoadMoreRetailerList}
        onRefresh={actions.handleRefresh}
        onRenew={actions.handleRenew}
        onRetry={actions.handleReloadOnError}
        onResetFilters={actions.handleResetAllFilters}
        onMainPagePress={actions.handleNavigateGoBack}
        testID={testID}
      />
      {presentation.phase === 'ready' ? <ListSheet storeType={storeType} /> : null}
    </View>
  );
};
StoreFilteredScreenConfig.displayName = 'StoreFilteredScreenConfig';

export const StoreFilteredScreenConfigConnected = connectToRoute(
  moduleDefinition,
  StoreFilteredScreenConfig,
  selectPresentationState,
);

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
}));
