import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  BlockNotice,
  BottomBar,
  BottomSheetHeader,
  ButtonDefault,
  GoodsPrice,
  Loader,
  ModalContainer,
  OldPrice,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {formatAccessibilityPrice} from '@lmco/fmodule-accessibility-utils';
import {useScreenNameAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {GiftBadges} from '@lmco/smodule-badges/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {ProductImages} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {getShownImages} from '@lmco/smodule-products';
import {type PropsWithChildren, useCallback, useEffect} from 'react';
import {ScrollView, View} from 'react-native';
import {GiftFromOrderAmount} from '../api';
import type {GiftScreenParams} from '../ids';
import type {ScreenState} from '../state';
import {formatPrice} from '../state';
import {t} from '../texts';
import {ButtonWithProgress} from './button-with-progress';

export {t} from '../texts';

type CloseProps = {readonly onClose: () => void};

/** The header over the photo. */
const ScreenHeader = ({onClose}: CloseProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.header}>
      <BottomSheetHeader
        transparent
        swipeHandle
        hasCloseButton
        onClosePress={onClose}
        closeButtonAccessibilityLabel={t('accessibility.screen.close')}
      />
    </View>
  );
};

const ScreenWrapper = ({onClose, children}: PropsWithChildren<CloseProps>) => (
  <ModalContainer onOverlayPress={onClose} isRoundedTopAndroid prefixTestID="GiftScreen">
    {children}
    <ScreenHeader onClose={onClose} />
  </ModalContainer>
);

const ScreenLoader = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.loader}>
      <Loader size="m" loaderStyle="primary" />
    </View>
  );
};

type ControlsProps = CloseProps & {readonly state: ScreenState; readonly product: Product};

const Controls = ({state, product, onClose}: ControlsProps) => {
  const {styles} = useStyles(stylesheet);
  const {isGiftInCart, isOutOfStock, currentCartPrice, priceForGift} = state;
  const {state: steps} = useSignal(GiftFromOrderAmount.cartItemsStateMap);
  const isLoading = steps.get(product.id)?.additionStep === 'loading';
  return (
    <BottomBar>
      <View style={styles.button}>
        {isGiftInCart && !isLoading ? (
          <ButtonDefault size="xl" title={t('goToCart')} onPress={onClose} prefixTestID="GiftScreenCart" />
        ) : isOutOfStock ? (
          <ButtonDefault size="xl" title={t('outOfStock')} isDisabled />
        ) : (
          <ButtonWithProgress
            giftPrice={product.price}
            currentPrice={currentCartPrice}
            priceForGift={priceForGift}
            isLoading={isLoading}
            onPress={() => GiftFromOrderAmount.addProductFromScreen({product})}
          />
        )}
      </View>
    </BottomBar>
  );
};

const trackImageViewed = (imageIndex: number) => GiftFromOrderAmount.makeScreenImageRendered({imageIndex});

type GiftProps = ControlsProps & {readonly isControlsAvailable: boolean};

const GiftDetails = ({isControlsAvailable, ...props}: GiftProps) => {
  const {styles} = useStyles(stylesheet);
  const {product, state} = props;
  const {name, humanVolume, price, originalPrice, description} = product;
  const images = getShownImages(product, !useCheckAdult());
  useScreenNameAnnounce(t('accessibility.screen.name', {price: formatAccessibilityPrice(price)}));
  useEffect(() => GiftFromOrderAmount.makeScreenProductViewed(), []);
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.body}>
        <View>
          <ProductImages images={images} onImageRendered={trackImageViewed} testID="GiftScreen" />
          <View style={styles.badges}>
            <GiftBadges badges={state.badges} testID="GiftScreen" />
          </View>
        </View>
        <View style={styles.texts}>
          <View
            style={styles.prices}
            accessible
            aria-label={t('accessibility.screen.priceTitle', {price: formatAccessibilityPrice(price)})}
          >
            <GoodsPrice value={price} size="l" />
            {originalPrice > price ? <OldPrice value={originalPrice} size="line" /> : null}
          </View>
          <Typography.H4Bold role="heading">{name}</Typography.H4Bold>
          <Typography.BodyM style={styles.quiet}>{humanVolume}</Typography.BodyM>
          {description ? <Typography.BodyM>{description}</Typography.BodyM> : null}
        </View>
        {state.priceForGift > 0 && !state.isGiftInCart ? (
          <View style={styles.terms}>
            <Typography.BodyMBold role="heading">{t('howToGet')}</Typography.BodyMBold>
            <Typography.BodyM>
              {t('conditions', {
                sum: formatPrice(state.priceForGift),
                price: formatPrice(price),
              })}
            </Typography.BodyM>
          </View>
        ) : null}
      </ScrollView>
      {isControlsAvailable ? <Controls {...props} /> : null}
    </>
  );
};

type ViewProps = {readonly isControlsAvailable: boolean; readonly onCloseScreen: () => void};

const GiftProductScreenView = ({isControlsAvailable, onCloseScreen}: ViewProps) => {
  const {styles} = useStyles(stylesheet);
  const {state} = useSignal(GiftFromOrderAmount.screenData.state);
  const {product} = state;
  return product ? (
    <GiftDetails
      state={state}
      product={product}
      isControlsAvailable={isControlsAvailable}
      onClose={onCloseScreen}
    />
  ) : (
    <View style={styles.loader}>
      <BlockNotice onPress={() => void GiftFromOrderAmount.refreshScreenData()} />
    </View>
  );
};

/** Describes a gift, and shows how much is missing until the customer can take it. */
export const GiftProductScreen = ({navigation, route}: ScreenProps<GiftScreenParams>) => {
  const {state} = useSignal(GiftFromOrderAmount.screenData.state);
  const close = useCallback(() => navigation.goBack(), [navigation]);
  useEffect(() => () => GiftFromOrderAmount.resetScreenState(), []);
  return (
    <ScreenWrapper onClose={close}>
      {state.isLoading ? (
        <ScreenLoader />
      ) : (
        <GiftProductScreenView isControlsAvailable={route.params.hasControls} onCloseScreen={close} />
      )}
    </ScreenWrapper>
  );
};

const LOADING_HEIGHT = 320;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  header: {position: 'absolute', top: 0, left: 0, right: 0, zIndex: 5},
  loader: {...components.aic, justifyContent: 'center', height: LOADING_HEIGHT},
  scroll: {flexGrow: 0, flexShrink: 1},
  body: {gap: paddings.x8, paddingBottom: paddings.x8},
  badges: {position: 'absolute', left: paddings.x8, bottom: paddings.x8},
  texts: {gap: paddings.x2, paddingHorizontal: paddings.x8},
  prices: {flexDirection: 'row', alignItems: 'baseline', gap: paddings.x4},
  quiet: {color: text.textTertiary},
  terms: {
    gap: paddings.x1,
    marginHorizontal: paddings.x8,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: surface.surfaceSolidSecondary,
  },
  button: {flex: 1},
}));
