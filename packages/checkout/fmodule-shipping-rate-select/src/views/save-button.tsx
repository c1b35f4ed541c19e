import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {SurgePromptShippingRateSaveButton} from '@lmco/fmodule-checkout-components/views';
import type {Ref} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type SaveButtonProps = {
  readonly onPress: () => void;
  readonly isLoading?: boolean;
  readonly isSurge: boolean;
  /** Roubles. */
  readonly price: number | string;
  readonly prefixTestID?: string;
  readonly ref?: Ref<View>;
};

/** The button below the time slots, with a note if the price is higher than usual. */
export const SaveButton = ({onPress, isLoading, isSurge, price, prefixTestID, ref}: SaveButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.bar} ref={ref}>
      {isSurge && <SurgePromptShippingRateSaveButton price={price} />}
      <ButtonDefault
        size="xl"
        title={{text: t('saveButton'), style: 'semibold'}}
        onPress={onPress}
        isLoading={isLoading}
        prefixTestID={prefixTestID}
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  bar: {
    paddingHorizontal: paddings.x8,
    paddingBottom: Math.max(paddings.x8, insets.bottom),
    elevation: 0,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
