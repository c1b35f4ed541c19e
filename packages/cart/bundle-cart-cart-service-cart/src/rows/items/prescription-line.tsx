import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type Props = {readonly isOnGrey: boolean; readonly onPress: () => void};

const HEIGHT = 16;

/** Marks a prescription drug. A press explains more. */
export const PrescriptionLine = memo(({isOnGrey, onPress}: Props) => {
  const {styles} = useStyles(stylesheet, {isOnGrey});
  return (
    <PressArea
      aria-label={t('item.accessibility.prescription')}
      drawnHeight={HEIGHT}
      onPress={onPress}
      style={styles.badge}
    >
      <Icon name={IconNames.deliveryPrescription12} size={12} />
      <Typography.BodyXsBold numberOfLines={1} maxFontSizeMultiplier={1}>
        {t('item.byPrescription')}
      </Typography.BodyXsBold>
    </PressArea>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface}}) => ({
  badge: {
    ...components.rowAI,
    alignSelf: 'flex-start',
    gap: paddings.x2,
    height: HEIGHT,
    paddingHorizontal: paddings.x2,
    borderRadius: roundings.x4,
    variants: {
      isOnGrey: {
        true: {backgroundColor: surface.onLightSurfacePrimary},
        false: {backgroundColor: surface.surfaceSolidSecondary},
      },
    },
  },
}));
