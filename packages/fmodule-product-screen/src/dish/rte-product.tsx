import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound} from '@lmco/dsgn-sstm/views';
import {useCallback, useEffect} from 'react';
import {View} from 'react-native';
import type {ProductViewMsg} from './messages';
import {close, makeOptionChange, productViewed, shareProduct} from './messages';
import type {ProductContextValue} from './product-context';
import {ProductContextProvider} from './product-context';
import {RTEProductFooter} from './rte-product-footer';
import {RTEProductList} from './rte-product-list';
import {t} from './texts';

export type RTEProductProps = ProductContextValue & {
  readonly dispatch: (message: ProductViewMsg) => void;
  readonly testID?: string;
};

/** The page of a dish, with all that can be chosen for it. */
export const RTEProduct = ({dispatch, testID, ...dish}: RTEProductProps) => {
  const {styles} = useStyles(stylesheet);
  const change = useCallback(
    (choice: Parameters<typeof makeOptionChange>[0]) => dispatch(makeOptionChange(choice)),
    [dispatch],
  );
  useEffect(() => dispatch(productViewed()), [dispatch]);
  return (
    <ProductContextProvider {...dish}>
      <View style={styles.screen} testID={testID}>
        <RTEProductList onOptionChange={change} />
        <RTEProductFooter dispatch={dispatch} />
        <View style={styles.header}>
          <ButtonRound
            icon={IconNames.lineCross24}
            onPress={() => dispatch(close)}
            accessibilityLabel={t('accessibility.close')}
            prefixTestID="Close"
          />
          {dish.isShowShareButton ? (
            <ButtonRound
              icon={IconNames.generalShare24}
              onPress={() => dispatch(shareProduct)}
              accessibilityLabel={t('accessibility.share')}
              prefixTestID="Share"
            />
          ) : null}
        </View>
      </View>
    </ProductContextProvider>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors, constants}, {insets}) => ({
  screen: {flex: 1, backgroundColor: colors.background.backgroundPrimary},
  header: {
    ...components.rowAI,
    justifyContent: 'space-between',
    position: 'absolute',
    top: insets.top + paddings.x2,
    left: 0,
    right: 0,
    height: constants.headerHeight,
    paddingHorizontal: paddings.x8,
    pointerEvents: 'box-none',
  },
}));
