import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, inertProps, motion, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren, ReactNode} from 'react';
import {useCallback, useEffect, useState} from 'react';
import {View} from 'react-native';
import type {ProductAnalyticsParams} from '../params';
import {ProductHeart} from '../views/product-heart';
import type {ProductViewMsg} from './messages';
import {close, makeOptionChange, productViewed, shareProduct} from './messages';
import type {ProductContextValue} from './product-context';
import {ProductContextProvider} from './product-context';
import {RTEProductFooter} from './rte-product-footer';
import {getHeaderHeight, RTEProductList} from './rte-product-list';
import {t} from './texts';

type Dispatch = (message: ProductViewMsg) => void;

const AppearingView = motion.makeAppearingView({opacity: 0}, 160);

type FrameProps = PropsWithChildren<{
  readonly dispatch: Dispatch;
  /**
   * Set once the content is scrolled under the buttons. The header then gets a background, because the
   * buttons would cover the content and take its presses.
   */
  readonly title?: string | undefined;
  /** The button opposite the close button. */
  readonly action?: ReactNode;
  readonly testID?: string | undefined;
}>;

/** The frame of a dish screen, whether or not the dish has loaded. */
export const RTEProductFrame = ({dispatch, title, action, testID, children}: FrameProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID={testID}>
      {title === undefined ? null : <AppearingView style={[styles.bar, {height: getHeaderHeight()}]} />}
      {/* Overlaps the photo. It comes first, so that keyboards and screen readers reach the close button before the content. */}
      <View style={styles.header}>
        <ButtonRound
          icon={IconNames.lineCross24}
          onPress={() => dispatch(close)}
          accessibilityLabel={t('accessibility.close')}
          prefixTestID="Close"
        />
        <View {...inertProps} style={styles.title}>
          {title === undefined ? null : <Typography.H5Bold numberOfLines={1}>{title}</Typography.H5Bold>}
        </View>
        {action}
      </View>
      {children}
    </View>
  );
};

export type RTEProductProps = PropsWithChildren<
  ProductContextValue & {
    readonly dispatch: Dispatch;
    /** Where the customer came from, for analytics. */
    readonly place?: ProductAnalyticsParams | undefined;
    readonly testID?: string;
  }
>;

/** The screen of a dish with all its options. */
export const RTEProduct = ({dispatch, place, testID, children, ...dish}: RTEProductProps) => {
  const change = useCallback(
    (choice: Parameters<typeof makeOptionChange>[0]) => dispatch(makeOptionChange(choice)),
    [dispatch],
  );
  useEffect(() => dispatch(productViewed()), [dispatch]);
  const [isPhotoGone, setPhotoGone] = useState(false);
  const {product, isShowShareButton} = dish;
  const action = isShowShareButton ? (
    <ButtonRound
      icon={IconNames.generalShare24}
      onPress={() => dispatch(shareProduct)}
      accessibilityLabel={t('accessibility.share')}
      prefixTestID="Share"
    />
  ) : product ? (
    <ProductHeart product={product} place={place} />
  ) : null;
  return (
    <ProductContextProvider {...dish}>
      <RTEProductFrame
        dispatch={dispatch}
        title={isPhotoGone ? dish.name : undefined}
        action={action}
        testID={testID}
      >
        <RTEProductList onOptionChange={change} onPhotoScrolledAway={setPhotoGone}>
          {children}
        </RTEProductList>
        <RTEProductFooter dispatch={dispatch} />
      </RTEProductFrame>
    </ProductContextProvider>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors, constants, shadows}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  bar: {
    ...shadows.Soft.S,
    position: 'absolute',
    zIndex: 1,
    top: 0,
    left: 0,
    right: 0,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {flex: 1},
  header: {
    ...components.rowAI,
    gap: paddings.x6,
    position: 'absolute',
    zIndex: 1,
    top: insets.top + paddings.x2,
    left: 0,
    right: 0,
    height: constants.headerHeight,
    paddingHorizontal: paddings.x8,
    pointerEvents: 'box-none',
  },
}));
