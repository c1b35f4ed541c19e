/*
 * Puts together the page of a dish: a header laid over the content, the list of what can be
 * chosen, and a footer. The frame is a component of its own and needs no dish, only dispatch and
 * children. RTEProduct spreads the dish into a context around it all, since list and footer aren't
 * given it as a prop. What the customer does leaves as messages through dispatch.
 */
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren, ReactNode} from 'react';
import {useCallback, useEffect} from 'react';
import {View} from 'react-native';
import type {ProductAnalyticsParams} from '../params';
import {ProductHeart} from '../views/product-heart';
import type {ProductViewMsg} from './messages';
import {close, makeOptionChange, productViewed, shareProduct} from './messages';
import type {ProductContextValue} from './product-context';
import {ProductContextProvider} from './product-context';
import {RTEProductFooter} from './rte-product-footer';
import {RTEProductList} from './rte-product-list';
import {t} from './texts';

type Dispatch = (message: ProductViewMsg) => void;

type FrameProps = PropsWithChildren<{
  readonly dispatch: Dispatch;
  /** Across from the button that closes the page. */
  readonly action?: ReactNode;
  readonly testID?: string | undefined;
}>;

/** What a dish's page is in, whether or not the dish is there. */
export const RTEProductFrame = ({dispatch, action, testID, children}: FrameProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID={testID}>
      {/* Over the photo, and first for keyboard and screen reader: the way out isn't behind all that follows. */}
      <View style={styles.header}>
        <ButtonRound
          icon={IconNames.lineCross24}
          onPress={() => dispatch(close)}
          accessibilityLabel={t('accessibility.close')}
          prefixTestID="Close"
        />
        {action}
      </View>
      {children}
    </View>
  );
};

/**
 * Whatever isn't named here belongs to ProductContextValue and goes into the context by the rest
 * spread, so a new prop that isn't part of the dish has to be taken out by name.
 */
export type RTEProductProps = PropsWithChildren<
  ProductContextValue & {
    readonly dispatch: Dispatch;
    /** Where the customer came from. */
    readonly place?: ProductAnalyticsParams | undefined;
    readonly testID?: string;
  }
>;

/** The page of a dish, with all that can be chosen for it. */
export const RTEProduct = ({dispatch, place, testID, children, ...dish}: RTEProductProps) => {
  // Stays the same function while dispatch does, so the list isn't handed a new prop with each
  // render.
  const change = useCallback(
    (choice: Parameters<typeof makeOptionChange>[0]) => dispatch(makeOptionChange(choice)),
    [dispatch],
  );
  // Sent after mounting and again only if dispatch changes: another dish put into the same mounted
  // page doesn't send it anew.
  useEffect(() => dispatch(productViewed()), [dispatch]);
  const {product, isShowShareButton} = dish;
  // There is one place for an action, and sharing comes first, even while product is missing. The
  // heart needs a product; with neither, the close button stands alone.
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
      <RTEProductFrame dispatch={dispatch} action={action} testID={testID}>
        <RTEProductList onOptionChange={change}>{children}</RTEProductList>
        <RTEProductFooter dispatch={dispatch} />
      </RTEProductFrame>
    </ProductContextProvider>
  );
};

/**
 * The header is out of the flow and comes before the content, so zIndex keeps it on top. It spans
 * the whole width, and 'box-none' lets touches between its buttons through to what lies beneath.
 * With space-between a lone close button stays at the start.
 */
const stylesheet = createStyleSheet(({components, paddings, colors, constants}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  header: {
    ...components.rowAI,
    justifyContent: 'space-between',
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
