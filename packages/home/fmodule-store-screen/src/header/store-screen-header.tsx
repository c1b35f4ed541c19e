import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  RedesignWidgetsOnStoreScreenSkeleton,
  WidgetsOnStoreScreen,
  WidgetsOnStoreScreenSkeleton,
} from '@lmco/fmodule-widgets/views';
import {FoodAtTheStadiumBanner} from '@lmco/smodule-stadiums/views';
import {DebtBanner} from '@lmco/smodule-user-debt/views';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import {msgs} from '../messages';
import {AddressBlock} from './address-block';
import {StoreScreenHeroBanner} from './hero-banner';
import {MultiRetailerSearch} from './multi-retailer-search';
import {useHeaderData} from './use-data';

type Props = {
  readonly instanceId: string;
  readonly onBackPress?: (() => void) | undefined;
};

/** First card of the main screen: address, shortcuts and search. */
export const StoreScreenHeader = memo(({instanceId, onBackPress}: Props) => {
  const {
    address,
    hasWidgets,
    searchPlace,
    widgetsInstId,
    widgetsState,
    heroBannerInstId,
    heroBannerHeight,
    dispatch,
  } = useHeaderData(instanceId);
  const isRowBelow = widgetsState === 'new_widget_bottom';
  const isSearchApart = searchPlace === 'apart';
  const {styles} = useStyles(stylesheet, {isSearchApart});

  const onAddressPress = useCallback(() => dispatch(msgs.addressPressed()), [dispatch]);
  const onProfilePress = useCallback(() => dispatch(msgs.profilePressed()), [dispatch]);
  const row = !hasWidgets ? null : widgetsInstId ? (
    <WidgetsOnStoreScreen instanceID={widgetsInstId} widgetsState={widgetsState} />
  ) : widgetsState === 'old_widgets' ? (
    <WidgetsOnStoreScreenSkeleton />
  ) : (
    <RedesignWidgetsOnStoreScreenSkeleton isUpPlace={!isRowBelow} />
  );
  const search = (
    <>
      <MultiRetailerSearch instanceID={instanceId} place={searchPlace} />
      {heroBannerInstId ? (
        <StoreScreenHeroBanner bannerInstanceId={heroBannerInstId} height={heroBannerHeight} />
      ) : null}
    </>
  );
  return (
    <View testID="StoreScreenHeader">
      <View style={styles.top}>
        <View style={styles.belowStatusBar}>
          <AddressBlock
            address={address}
            onAddressPress={onAddressPress}
            onProfilePress={onProfilePress}
            onBackPress={onBackPress}
          />
        </View>
        {isRowBelow ? null : row}
        <FoodAtTheStadiumBanner place="main" style={styles.stadium} />
        <DebtBanner source="main" />
        {isSearchApart ? null : search}
      </View>
      {isSearchApart ? <View style={styles.search}>{search}</View> : null}
      {isRowBelow ? row : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors: {surface}}, {insets}) => ({
  top: {
    variants: {
      isSearchApart: {
        false: {
          borderBottomLeftRadius: roundings.x10,
          borderBottomRightRadius: roundings.x10,
          backgroundColor: surface.surfacePrimary,
        },
      },
    },
  },
  belowStatusBar: {paddingTop: insets.top, backgroundColor: surface.surfacePrimary},
  stadium: {marginVertical: paddings.x4},
  search: {borderRadius: roundings.x10, backgroundColor: surface.surfacePrimary},
}));
