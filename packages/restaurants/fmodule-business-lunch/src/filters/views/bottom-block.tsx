import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../../list/texts';

/** Without the safe area inset at the bottom. */
export const BOTTOM_BLOCK_HEIGHT = 88;

type Props = {
  readonly canReset: boolean;
  readonly canConfirm: boolean;
  readonly onConfirmPress: () => void;
  readonly onResetPress: () => void;
};

export const BottomBlock = memo(({canReset, canConfirm, onConfirmPress, onResetPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      {canReset ? (
        <View style={styles.button}>
          <ButtonDefault
            size="xl"
            buttonStyle="secondary"
            title={t('filtersScreen.buttons.reset')}
            onPress={onResetPress}
            prefixTestID="ComboFiltersReset"
          />
        </View>
      ) : null}
      <View style={styles.button}>
        <ButtonDefault
          size="xl"
          title={t('filtersScreen.buttons.confirm')}
          isDisabled={!canConfirm}
          onPress={onConfirmPress}
          prefixTestID="ComboFiltersConfirm"
        />
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}, {insets}) => ({
  block: {
    ...components.row,
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    gap: paddings.x4,
    height: BOTTOM_BLOCK_HEIGHT + insets.bottom,
    padding: paddings.x8,
    borderTopLeftRadius: roundings.x12,
    borderTopRightRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  button: {flex: 1},
}));
