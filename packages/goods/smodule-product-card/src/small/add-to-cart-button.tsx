import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, SecondarySmallButton, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {QuantityLabelBox, SquareButtonsWrapper, VolumeCaption} from '../controls/older-counter';
import {InlineQuantityControl} from '../controls/steps';
import {tCard as t} from '../texts';

export const ESmallButton = {SQUARE: 'square', ROUND: 'round'} as const;
export type SmallButtonType = (typeof ESmallButton)[keyof typeof ESmallButton];

export type SmallButtonProps = {readonly isAddedToCart: boolean; readonly onPress: () => void};

/** Says "buy", and then that it is done. */
export const SmallButton = ({isAddedToCart, onPress}: SmallButtonProps) => {
  const {surface, text} = useStyles().theme.colors;
  return (
    <SecondarySmallButton
      backgroundColor={isAddedToCart ? surface.surfacePrimary : surface.surfaceAccent}
      labelColor={isAddedToCart ? text.textAccentVekto : text.textPrimary}
      onPress={onPress}
    >
      {t(isAddedToCart ? 'bought' : 'buy')}
    </SecondarySmallButton>
  );
};

export type SmallCountingButtonProps = SmallButtonProps & {
  readonly buttonText: string;
  /** Of the quantity in the cart, with its unit. */
  readonly quantityLabel: string;
  readonly addOne: () => void;
  readonly removeOne: () => void;
  /** Its height. */
  readonly size?: number;
  readonly borderRadius?: number;
  readonly testID?: string | undefined;
};

/** A button as wide as its place, which becomes a counter. */
const CountingButton = (props: SmallCountingButtonProps & {readonly children: ReactNode}) => {
  const {isAddedToCart, buttonText, quantityLabel, size = 40, borderRadius = size / 2} = props;
  const {testID, children} = props;
  const {styles} = useStyles(stylesheet, {isAddedToCart});
  return (
    <View testID={testID} style={[styles.button, {height: size, borderRadius}]}>
      <SquareButtonsWrapper isAddedToCart={isAddedToCart}>
        {isAddedToCart ? (
          <>
            <InlineQuantityControl.Compact buttonType={IconNames.lineMinus12} onPress={props.removeOne} />
            <QuantityLabelBox>
              <View
                accessible
                role="img"
                aria-label={t('accessibility.middleBtn', {quantity: quantityLabel})}
                style={styles.quantity}
              >
                {children}
              </View>
            </QuantityLabelBox>
            <InlineQuantityControl.Compact buttonType={IconNames.linePlus12} onPress={props.addOne} />
          </>
        ) : (
          <PressArea drawnHeight={size} onPress={props.onPress} style={styles.whole}>
            <Typography.BodySBold numberOfLines={1}>{buttonText}</Typography.BodySBold>
          </PressArea>
        )}
      </SquareButtonsWrapper>
    </View>
  );
};

export const SmallSquareButton = (props: SmallCountingButtonProps) => (
  <CountingButton borderRadius={12} {...props}>
    <Typography.BodySBold numberOfLines={1}>{props.quantityLabel}</Typography.BodySBold>
  </CountingButton>
);

export type SmallRoundButtonProps = SmallCountingButtonProps & {
  readonly formattedQuantity?: string | number | undefined;
  readonly formattedVolume?: string | undefined;
};

/** The unit stands under the number: it fits the narrowest places. */
export const SmallRoundButton = ({formattedQuantity, formattedVolume, ...props}: SmallRoundButtonProps) => (
  <CountingButton {...props}>
    <Typography.BodySBold numberOfLines={1}>{formattedQuantity ?? props.quantityLabel}</Typography.BodySBold>
    {formattedVolume ? <VolumeCaption lineHeight={10}>{formattedVolume}</VolumeCaption> : null}
  </CountingButton>
);

export type AddToCartButtonProps = SmallRoundButtonProps & {
  readonly buttonType?: SmallButtonType | undefined;
};

/** One of the three small buttons; without a type the plain one, which doesn't count. */
export const AddToCartButton = ({buttonType, testID, ...props}: AddToCartButtonProps) => {
  const {formattedQuantity: _, formattedVolume: __, ...square} = props;
  switch (buttonType) {
    case ESmallButton.SQUARE:
      return <SmallSquareButton {...square} testID={combineTestID(testID, 'SmallSquareButton')} />;
    case ESmallButton.ROUND:
      return <SmallRoundButton {...props} testID={combineTestID(testID, 'SmallRoundButton')} />;
    default:
      return <SmallButton isAddedToCart={props.isAddedToCart} onPress={props.onPress} />;
  }
};

const stylesheet = createStyleSheet(({components, colors: {surface}}) => ({
  button: {
    ...components.hidden,
    width: '100%',
    backgroundColor: surface.surfaceSolidSecondary,
    variants: {isAddedToCart: {true: {backgroundColor: surface.surfaceAccent}}},
  },
  whole: {flex: 1, alignItems: 'center', justifyContent: 'center', height: '100%'},
  quantity: {alignItems: 'center'},
}));
