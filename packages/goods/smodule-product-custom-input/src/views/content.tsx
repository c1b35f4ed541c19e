import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, StepInput, Typography} from '@lmco/dsgn-sstm/views';
import {ProductInfo} from '@lmco/smodule-product-card/views';
import {combineTestID} from '@lmco/utils-views';
import {ScrollView, View} from 'react-native';
import type {Msg} from '../messages';
import {onAddButtonPress, setQuantity} from '../messages';
import {
  getAddButtonText,
  getAddByText,
  getFormattedPriceInfo,
  getPlaceholder,
  getRemainingText,
  getTypedUnit,
  isPricePerKilo,
  parseQuantity,
} from '../quantity';
import type {State} from '../state';
import {t} from '../texts';

type Props = Omit<State, 'analyticParams' | 'isLoading' | 'isProductCardRedesignEnabled'> & {
  readonly dispatch: (message: Msg) => void;
  readonly testID: string | undefined;
};

/** The amount that the customer types, what it means in whole packs, and what it costs. */
export const Content = (props: Props) => {
  const {product, cartPacks, quantity, isQuantityChanged, showProductInfo, isAgeConfirmed, testID} = props;
  const {dispatch} = props;
  const {styles} = useStyles(stylesheet);
  const entered = parseQuantity(product, quantity, cartPacks);
  const add = () => dispatch(onAddButtonPress());
  return (
    <>
      <ScrollView style={styles.scroll} contentContainerStyle={styles.content} bounces={false}>
        {showProductInfo ? <ProductInfo product={product} isAgeConfirmed={isAgeConfirmed} /> : null}
        <StepInput
          autoFocus
          keyboardType={isPricePerKilo(product) ? 'decimal-pad' : 'number-pad'}
          value={quantity}
          onChangeText={text => dispatch(setQuantity(text))}
          onSubmitEditing={add}
          unit={getTypedUnit(product, quantity, cartPacks)}
          placeholder={getPlaceholder(product, Math.max(cartPacks, 1))}
          remainingText={getRemainingText(product, entered, isQuantityChanged)}
          accessibilityLabel={t('labels.title')}
          prefixTestID={testID}
        />
        <Typography.BodyS style={styles.hint}>
          {getAddByText(product, getFormattedPriceInfo(product, 1).formattedValue)}
        </Typography.BodyS>
      </ScrollView>
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          buttonStyle={entered > 0 ? 'primary' : 'secondary'}
          title={getAddButtonText(product, entered, entered === 0, isQuantityChanged)}
          onPress={add}
          prefixTestID={combineTestID(testID, 'Add')}
        />
      </View>
    </>
  );
};

const stylesheet = createStyleSheet(({paddings, colors: {text}}) => ({
  scroll: {flexGrow: 0, flexShrink: 1},
  content: {gap: paddings.x4, paddingHorizontal: paddings.x8, paddingTop: paddings.x2},
  hint: {color: text.textTertiary, paddingHorizontal: paddings.x2},
  button: {padding: paddings.x8},
}));
