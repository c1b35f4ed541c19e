import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {PriceButton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type SubmitButtonProps = {
  readonly onSubmit: () => void;
  readonly isLoading?: boolean;
  readonly isDisabled?: boolean;
  /** Whether the price is being recalculated. */
  readonly showShimmer?: boolean;
  readonly useSafeArea?: boolean;
  /** In roubles. */
  readonly price: number;
  readonly testID?: string | undefined;
};

const SHADOW = {style: 'Soft', size: 'M'} as const;

/** The button to the checkout, with the price. */
export const SubmitButton = memo((props: SubmitButtonProps) => {
  const {onSubmit, isLoading = false, isDisabled = false, showShimmer, useSafeArea = false, price} = props;
  const {styles} = useStyles(stylesheet, {useSafeArea});
  return (
    <View style={styles.box}>
      <View style={styles.ground}>
        <PriceButton
          title={t('toOrdering')}
          price={price}
          isLoading={isLoading}
          isDisabled={isDisabled}
          showShimmer={showShimmer}
          shadow={SHADOW}
          onPress={onSubmit}
          prefixTestID={props.testID}
        />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, roundings, colors}, {insets}) => ({
  box: {
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x8,
    variants: {useSafeArea: {true: {paddingBottom: Math.max(insets.bottom, paddings.x8)}}},
  },
  /** A disabled button is half transparent, so this background hides the rows behind it. */
  ground: {borderRadius: roundings.Rounded, backgroundColor: colors.surface.surfacePrimary},
}));
