import {stateProvider} from '@lmco/core-runtime';
import {EShippingMethodKind} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {getChosenStoreFromEnv} from '@lmco/smodule-chosen-store';
import type {ScreenParams} from '@lmco/smodule-navigation';
import {opensCatalogue} from '@lmco/smodule-taxons/views';
import {View} from 'react-native';
import type {HOME_SCREEN} from '../ids';
import {getShippingMethodKind, isRestaurant} from '../store';
import {CategoryOutline} from './category-outline';
import {HomeScreenHeader} from './home-screen-header';
import {ShipAddressLine} from './ship-address-line';

const ignore = () => {};

type Props = Partial<ScreenParams<typeof HOME_SCREEN>> & {readonly onBackPress: () => void};

/** First frame of the page, with the name and logo that are known from the pressed card. */
export const KnownShop = ({flags, retailer, deeplinkEvent, isLeadingOn, onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  const store = flags?.store ?? getChosenStoreFromEnv(stateProvider);
  // The chosen store may still be another one than that of the address or link.
  const isExpectedStore = retailer === undefined || retailer === String(store?.retailerId);
  if (isLeadingOn ?? opensCatalogue(deeplinkEvent))
    return (
      <CategoryOutline storeName={isExpectedStore ? store?.retailer.name : undefined} onBack={onBackPress} />
    );
  if (!store || !isExpectedStore || isRestaurant(store)) return null;
  const {name, appearance} = store.retailer;
  return (
    <View style={styles.screen}>
      <HomeScreenHeader
        logoImageUri={appearance?.miniLogoImage}
        logoColor={appearance?.backgroundColor}
        retailerName={name}
        onBackButtonPress={onBackPress}
        onRetailerLogoPress={onBackPress}
      >
        {getShippingMethodKind(stateProvider) === EShippingMethodKind.PICKUP ? null : (
          <ShipAddressLine onPress={ignore} />
        )}
      </HomeScreenHeader>
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
}));
