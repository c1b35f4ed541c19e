import {useSharedValue} from '@lmco/core-animation/views';
import type {ShipAddress} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {CartPortal} from '@lmco/smodule-cart-bottom-sheet/views';
import {withRenderProfiling} from '@lmco/smodule-monitoring/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useAutoUpdatedRef} from '@lmco/utils-views/views';
import {type PropsWithChildren, useCallback, useMemo} from 'react';
import {View} from 'react-native';
import {StickyMultiRetailerSearch, useSearchPositionY} from '../header';
import type {OpenedBy} from '../ids';
import {t} from '../texts';
import {Content} from './content';
import {HeaderAnimationContext, StoreScreenWithStoresContext, StoreScreenZerp2Context} from './contexts';
import {StoreScreenEntryPoint} from './entry-point';
import {FocusWatcher} from './focus-watcher';
import {useSpawnStoreScreenModule, useStoreScreenModel} from './screen-operations';
import {StoreScreenLoader} from './store-screen-loader';
import {useHasScrolled} from './use-has-scrolled';

type ModelProps = {
  readonly shippingAddress: ShipAddress;
  readonly initialAnalyticsParams: OpenedBy | undefined;
};

type PageProps = ModelProps & {
  readonly testID: string | undefined;
  readonly onBackPress?: (() => void) | undefined;
};

/**
 * Remembers what the customer opens. The model is passed as a ref, so that the press doesn't re-render the
 * screen that is about to close.
 */
const ModelProvider = ({children, ...modelParams}: PropsWithChildren<ModelProps>) => (
  <StoreScreenWithStoresContext value={useAutoUpdatedRef(useStoreScreenModel(modelParams))}>
    {children}
  </StoreScreenWithStoresContext>
);

/** The app's main screen, with everything that can be delivered to the customer's address. */
export const StoreScreenComponent = ({
  shippingAddress,
  initialAnalyticsParams,
  testID,
  onBackPress,
}: PageProps) => {
  const {styles} = useStyles(stylesheet);
  const [instanceId] = useSpawnStoreScreenModule({shippingAddress, analyticsParams: initialAnalyticsParams});
  const scrollY = useSharedValue(0);
  const animation = useMemo(() => ({scrollY}), [scrollY]);
  const isScrolled = useHasScrolled(scrollY);
  const searchPositionY = useSearchPositionY(instanceId);
  useScreenNameAnnounce(t('accessibility.screenName'));
  return (
    <ModelProvider shippingAddress={shippingAddress} initialAnalyticsParams={initialAnalyticsParams}>
      <StoreScreenZerp2Context value={instanceId}>
        <HeaderAnimationContext value={animation}>
          <View style={styles.screen} testID={testID}>
            <CartPortal />
            <Content onBackPress={onBackPress} />
            {isScrolled ? (
              <StickyMultiRetailerSearch
                instanceID={instanceId}
                scrollY={scrollY}
                multiRetailerSearchPositionY={searchPositionY}
              />
            ) : null}
            <StoreScreenLoader instanceID={instanceId} />
            <FocusWatcher instanceID={instanceId} />
          </View>
        </HeaderAnimationContext>
      </StoreScreenZerp2Context>
    </ModelProvider>
  );
};

const Screen = ({route: {params}, navigation}: ScreenProps<ScreenParams<'StoreScreen'>>) => {
  const {shipAddress, analyticsParams, screenTestID, showBackButton} = params ?? {};
  const goBack = useCallback(() => navigation.goBack(), [navigation]);
  // Usually this is the first screen, so there is nothing to go back to.
  const onBackPress = showBackButton && navigation.canGoBack() ? goBack : undefined;
  const renderPage = useCallback(
    (address: ShipAddress) => (
      <StoreScreenComponent
        shippingAddress={address}
        initialAnalyticsParams={analyticsParams}
        testID={screenTestID}
        onBackPress={onBackPress}
      />
    ),
    [analyticsParams, screenTestID, onBackPress],
  );
  return <StoreScreenEntryPoint shipAddress={shipAddress} renderStoreScreen={renderPage} />;
};
export const StoreScreen = withRenderProfiling(Screen, 'StoreScreen');

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
}));
