import {runDuringRender, useDisposeWithRoute, useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, EIllustrations, useStyles} from '@lmco/dsgn-sstm';
import {
  BottomBar,
  ButtonDefault,
  ContentSkeleton,
  ModalCardContent,
  ModalContainer,
  Typography,
  useRetryOnReconnect,
} from '@lmco/dsgn-sstm/views';
import {storeScreenName} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useMemo} from 'react';
import {FlatList, View} from 'react-native';
import type {SharedCart, SharedItem} from '../shared-cart';
import {SharedCartScreenModule} from '../shared-cart-screen-module';
import {t} from '../texts';
import {CartItem} from './cart-item';
import {RetailerHeader} from './retailer-header';

export {t} from '../texts';

const keyOf = ({uuid}: SharedItem) => uuid;
const renderItem = ({item}: {readonly item: SharedItem}) => <CartItem item={item} />;

const Goods = ({cart, onAdd}: {readonly cart: SharedCart; readonly onAdd: () => void}) => {
  const {styles} = useStyles(stylesheet);
  const {availableItems, unavailableItems, store} = cart;
  const {logoImage, backgroundColor} = store.retailer;
  return (
    <>
      <FlatList
        data={availableItems}
        keyExtractor={keyOf}
        renderItem={renderItem}
        style={styles.list}
        ListHeaderComponent={
          <RetailerHeader retailerImage={logoImage} retailerBackground={backgroundColor} />
        }
        ListFooterComponent={
          unavailableItems.length > 0 ? (
            <View>
              <Typography.H4Bold accessibilityRole="header" style={styles.section}>
                {t('unavailable')}
              </Typography.H4Bold>
              {unavailableItems.map(item => (
                <CartItem key={item.uuid} item={item} />
              ))}
            </View>
          ) : null
        }
      />
      <BottomBar>
        <View style={styles.button}>
          <ButtonDefault size="xl" title={t('addToCart')} onPress={onAdd} prefixTestID="SharedCartAdd" />
        </View>
      </BottomBar>
    </>
  );
};

type FailureProps = {
  readonly isExpired: boolean;
  readonly onRefresh: () => void;
  readonly onLeave: () => void;
};

const Failure = ({isExpired, onRefresh, onLeave}: FailureProps) => {
  const texts = isExpired ? 'errorScreen' : 'loadingError';
  useRetryOnReconnect(t('errorScreen.refresh'), isExpired ? undefined : onRefresh);
  return (
    <ModalCardContent
      imageSource={EIllustrations.IllustrationRedesignZeroScreen404}
      title={t(`${texts}.title`)}
      description={t(`${texts}.description`)}
      buttons={[
        {key: 'refresh', type: 'default', size: 'xl', title: t('errorScreen.refresh'), onPress: onRefresh},
        {
          key: 'main',
          type: 'default',
          size: 'xl',
          buttonStyle: 'secondary',
          title: t('errorScreen.goToMain'),
          onPress: onLeave,
        },
      ]}
    />
  );
};

/** Shows a cart that somebody has shared, and adds all of it at once. */
export const SharedCartScreen = ({navigation, route}: ScreenProps<{readonly uuid: string}>) => {
  const {uuid} = route.params;
  const module = useMemo(() => runDuringRender(() => new SharedCartScreenModule({uuid})), [uuid]);
  useEffect(() => module.retain(), [module]);
  useDisposeWithRoute(module.id);
  const {state} = useSignal(module.state);
  const {styles} = useStyles(stylesheet);
  const close = () => module.onClose();
  return (
    <ModalContainer
      prefixTestID="SharedCart"
      isRoundedTopAndroid
      onOverlayPress={close}
      modalHeader={{
        type: 'BottomSheetHeader',
        hasCloseButton: true,
        onClosePress: close,
        closeButtonAccessibilityLabel: t('accessibility.close'),
      }}
    >
      {state.type === 'LOADING' ? (
        <View style={styles.loading}>
          <ContentSkeleton />
        </View>
      ) : null}
      {state.type === 'READY' ? <Goods cart={state.data} onAdd={() => void module.addToCart()} /> : null}
      {state.type === 'EXPIRED' || state.type === 'FAILED' ? (
        <Failure
          isExpired={state.type === 'EXPIRED'}
          onRefresh={() => void module.load()}
          onLeave={() => navigation.navigate(storeScreenName)}
        />
      ) : null}
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  loading: {paddingBottom: paddings.x16},
  list: {flexShrink: 1},
  section: {paddingHorizontal: paddings.x8, paddingTop: paddings.x8, paddingBottom: paddings.x2},
  button: components.flex,
}));
